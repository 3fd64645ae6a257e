/*
 * Explains one event skill in a dialog, with its name, level, description and icons. Open creates
 * the dialog and runs Tell, which fills the parts and then waits until the player closes it.
 */
using static QV.QVConstants.App.Skill;

namespace QV.EventDoublesCardDeck;

public sealed class EventDoublesCardDeckEventSkillInfoDialog()
    : FrameDialog(nameof(EventDoublesCardDeckEventSkillInfoDialog), DialogSize.Medium, buttons: 1)
{
    readonly ImageLoader icon = Picture("Icon");
    readonly ImageLoader kind = Picture("Kind");
    readonly Label skillName = Line("Name", "", Face.Title);
    /// <summary>
    /// The text shrinks to its box, so a long description stays within the 750 x 126 it is given.
    /// </summary>
    readonly Label words = Label("Words", "", Face.Talk, align: TextAlign.TopLeft, fit: TextFit.Shrink);
    readonly TextPlate level = Tag("Level", "", Tone.Deep);

    protected override float? ContentHeight => 264;

    public static Task Open(CardSkillMaster skill, int limitBreakCount, CancellationToken token) =>
        Dialogs.Open(new EventDoublesCardDeckEventSkillInfoDialog(), dialog => dialog.Tell(skill, limitBreakCount, token));

    protected override IReadOnlyList<INode> Content() =>
        [
            Well(
                    "Skill",
                    icon.At(Left, 36, 0, 156, 156),
                    kind.At(TopLeft, 18, 18, 60, 60),
                    skillName.At(TopLeft, 225, 21, 600, 60),
                    level.At(TopRight, 30, 27, h: 48),
                    words.At(TopLeft, 225, 96, 750, 126)
                )
                .At(Top, h: 240),
        ];

    /// <summary>
    /// The texts are set at once, but the pictures load on their own without being awaited, so the
    /// dialog need not wait for them.
    /// </summary>
    Task<int> Tell(CardSkillMaster skill, int limitBreakCount, CancellationToken token)
    {
        skillName.Text = skill.Name;
        words.Text = skill.Description;
        // The level is not part of the skill's master data but follows from how often the card's
        // limit was broken.
        level.Text = Text("CARD_DECK_STATUS_CARD_LEVEL_FORMAT", QVConstants.EventDoubles.GetEventSkillLevel(limitBreakCount));
        // The small badge is the same for every skill here, as all of them are treated as special
        // skills; only the large icon depends on the skill.
        kind.LoadImage(AssetDataLoad.GetSkillIconPath(SkillType.SPECIAL)).Forget();
        icon.LoadImage(AssetDataLoad.GetSkillIconPath(skill.IconType)).Forget();
        return Ask(Text("EVENT_DOUBLES_SKILL_DETAIL_DIALOG_TITLE"), "", [Text("DIALOG_CLOSE")], token);
    }
}
