/*
 * Adds to the shared details page what only an own card needs: arrows, the button that switches
 * the illustration, and a foot with the ways to grow the card. The presenter connects the buttons
 * and calls SetUserCardDetail before Show each time the card changes. That method sets each state
 * anew, so nothing of the card shown before remains.
 */
using static QV.QVConstants.App.Skill;

namespace QV.PlayerCardDetails;

public sealed class PlayerCardDetailsView : PlayerCardDetailsViewBase
{
    public readonly QVButton LevelUpButton = Button("LevelUp", Text("CARD_DETAIL_ENHANCE"), "up", Kind.Go);
    public readonly QVButton TrainingBoardButton = Button("TrainingBoard", Text("CARD_DETAIL_BOARD"), "star");
    public readonly QVButton StoryButton = Button("CardStory", Text("CARD_DETAIL_STORY"), "story");
    /// <summary>
    /// Has no text until SetUserCardDetail names the illustration.
    /// </summary>
    public readonly QVButton AwakeSwitchButton = Button("AwakeSwitch", "", "swap", textSize: 27);
    public readonly QVButton LeftArrowButton = Stepper("LeftArrow", "left");
    public readonly QVButton RightArrowButton = Stepper("RightArrow", "right");

    readonly TextPlate storyNewBadge = New();
    readonly ArrowSway sway = new();

    protected override SceneObject Build()
    {
        // The badge is a child of the story button, so it moves with it and is not seen while the
        // button is hidden.
        StoryButton.Object.AddChild(storyNewBadge.At(TopRight, -6, -15));
        return DetailsPage(
            SceneConstants.PLAYER_CARD_DETAILS,
            sway.Around(LeftArrowButton.At(Left, -21, 0, 78, 78), RightArrowButton.At(Left, 567, 0, 78, 78)),
            AwakeSwitchButton.At(TopRight, 0, -105, 270, 78),
            Foot(
                LevelUpButton.At(Left, 0, 0, 390, 105),
                TrainingBoardButton.At(Left, 399, 0, 420, 105),
                StoryButton.At(Left, 828, 0, 420, 105)
            )
        );
    }

    /// <summary>
    /// The arrows stay visible when there is nothing to step to, but do not react.
    /// </summary>
    public void SetArrowActive(bool isActive) => LeftArrowButton.IsInteractable = RightArrowButton.IsInteractable = isActive;

    /// <summary>What only an own card has: experience, skills at their levels, and the ways to grow it.</summary>
    public void SetUserCardDetail(UCardDO card, bool canLevelUp, bool hasStory, bool hasUnreadStory)
    {
        // The index is cast to the skill type, so captain, normal and event skill must keep their
        // places in Skills.
        foreach (var (i, skill) in Skills.Index())
            skill.InitUserData((SkillType)i, card.CardId);
        LevelNote.Text = $"{Text("CARD_DETAIL_NEXT_EXP")}  {CardMaster.NextNeedExp(card.CardId)}";
        var level = DatabaseManager.Instance.CardLevelMasterTable.FindById(card.CardLevel);
        // The highest level may have no range of its own.
        LevelUpGauge.SetInitExpValue(canLevelUp ? level?.LevelExpFrom ?? 0 : 0, canLevelUp ? level?.LevelExpTo ?? 0 : 1);
        LevelUpGauge.CardExp = canLevelUp ? card.CardExp : 1;
        LevelUpButton.IsInteractable = canLevelUp;
        StoryButton.Object.IsActive = hasStory;
        storyNewBadge.Object.IsActive = hasUnreadStory;
        // The switch is offered only for an awakened card.
        AwakeSwitchButton.Object.IsActive = card.IsAwake == 1;
        // The button names the illustration that it leads to.
        AwakeSwitchButton.Text = Text(card.ImageType == 1 ? "CARD_DETAIL_BEFORE_AWAKE" : "CARD_DETAIL_AFTER_AWAKE");
    }
}
