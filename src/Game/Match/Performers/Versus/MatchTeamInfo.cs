/*
 * Shows one side of the versus view and plays its opening, in which the total grows with each
 * member's skills. SetupTeamInfo has to come first, because it stores the members, the starting
 * total and the skill lookup that the later steps read. TotalParamCountUp then counts up to that
 * total and goes on to ShowSkill, which walks the slots in order and hands the members with skills
 * to Present, one at a time. Present raises the card, fills the shelf that all members share and
 * adds the bonus to TotalParam.
 */
using QV.Card;
using QV.Match.Skill;
using QV.Match.Team;

namespace QV.Match;

/// <summary>One side of the versus view: leader, manager, members and total, and then each member's skills.</summary>
public sealed class MatchTeamInfo(bool isUserSide) : SceneView
{
    const float SHOW_SKILL_START_DELAY = 0.5f;
    const float SHOW_SKILL_DURATION = 1;
    const float COUNT_UP_DURATION = 0.4f;
    /// <summary>
    /// Measured from centre to centre: the cards are 154 wide, which leaves a gap of 17.
    /// </summary>
    const float CardPitch = 171;
    const float CardRaise = 18;
    const float LeaderBottom = -190;
    static readonly Vector2 LeaderSize = new(1280, 720);

    readonly Label playerName = Written("Manager", Face.Title, Tone.Paper, TextAlign.Left);
    readonly Label teamName = Written("Team", Face.Tag, Tone.Paper, TextAlign.Left);
    readonly Label teamTotalParam = Line("Total", "0", Face.Hero, Tone.Lemon, TextAlign.Right);
    readonly Image crest = Image("Crest");
    readonly ImageLoader leader = Picture("Leader");
    readonly SkillShelf shelf = new(1, 4) { FillsUpwards = true };
    /// <summary>
    /// Made once for the largest team. ShowSlots hides those that a smaller team does not need.
    /// </summary>
    readonly Slot[] slots = [.. Enumerable.Range(0, QVConstants.Match.InGame.TEAM_MEMBER_MAX).Select(static _ => new Slot())];
    IReadOnlyList<BasePlayerData> memberList = [];
    /// <summary>
    /// Null until SetupTeamInfo. ShowSkill may still read it with "!", since memberList is empty
    /// until then too and its loop has no turns.
    /// </summary>
    ILookup<int, SkillActivation>? cardIdActiveSkill;

    sealed class Slot : SceneView
    {
        public readonly CardImageSmallBeforeMatchController Card = new();
        public readonly SkillActivePerformer Light = new();

        protected override SceneObject Build() => Group("Slot", Light, Card.At(Fill));
    }

    /// <summary>While true, the presentation holds before it closes a member's badges.</summary>
    public bool IsTutorialAnimationPause { get; set; }
    /// <summary>
    /// Reset by TotalParamCountUp and set at the end of ShowSkill, so calling ShowSkill alone does
    /// not clear an earlier true.
    /// </summary>
    public bool AnimationFinished { get; private set; }

    /// <summary>The team's total with the bonuses that were presented so far.</summary>
    public int TotalParam { get; private set; }

    protected override SceneObject Build()
    {
        var side = SideLook.Of(isUserSide);
        // Mirrors the two sides: the leader stands at -45 for the user and at 45 for the rival,
        // and the shelf at -174 or 174.
        int outwards = isUserSide ? -1 : 1;
        crest.IsEmptyHidden = true;
        var plate = Group(
            "Plate",
            Image("Colour", side.Plate).At(Fill),
            crest.At(Left, 42, 0, 84, 84),
            teamName.At(Left, 144, 30, 360, 36),
            playerName.At(Left, 138, -15, 366, 60),
            Image("Well", Parts.Glass).At(Right, 18, 0, 354, 96),
            Label("Caption", Text("MATCH_SCORE_TOTAL_POWER"), Face.Note, Tone.Paper).At(Right, 270, 0),
            teamTotalParam.At(Right, 42, 0, 222, 90)
        );
        return Group(
            isUserSide ? "User" : "Rival",
            leader.At(Center, outwards * 45, LeaderBottom, LeaderSize.X, LeaderSize.Y),
            plate.At(Center, 0, -156, 900, 126),
            Group("Members", [.. slots.Select(static slot => slot.At(Center, 0, 0, 154, 220))]).At(Center, 0, -384, 900, 220),
            shelf.At(Center, outwards * 174, 78)
        );
    }

    protected override void OnCreated() => ShowSlots(memberList.Count);

    /// <summary>
    /// The suffix is IsAwake plus one, so card 12 gives "12_1" with IsAwake 0 and "12_2" with 1.
    /// The preloading of the versus pictures builds its paths here too, so both ask for the same
    /// file.
    /// </summary>
    public static string PictureOf(BasePlayerData leader) => AssetDataLoad.GetCardStillBImagePath($"{leader.CardId}_{leader.IsAwake + 1}");

    /// <summary>Ends when all pictures are there.</summary>
    /// <param name="activeSkill">By the card under which they are shown.</param>
    public Task SetupTeamInfo(string userName, IMatchTeam userTeam, ILookup<int, SkillActivation> activeSkill)
    {
        playerName.Text = userName;
        teamName.Text = userTeam.TeamName;
        crest.Sprite = userTeam.Crest();
        memberList = userTeam.StartingMembers;
        TotalParam = userTeam.TeamTotalParam;
        cardIdActiveSkill = activeSkill;
        ShowSlots(memberList.Count);
        return Task.WhenAll([
            ShowLeader(userTeam.Leader()),
            .. slots
                .Zip(memberList)
                .Select(static pair =>
                    pair.First.Card.InitAsync(pair.Second.CardId, pair.Second.CardLevel, pair.Second.IsAwake, pair.Second.IsCaptain)
                ),
        ]);
    }

    async Task ShowLeader(BasePlayerData member)
    {
        // Transparent until the size and pivot are set, so the picture is not seen at the wrong
        // scale. It stays so when the load brings no sprite.
        leader.Image!.Alpha = 0;
        await leader.LoadImage(PictureOf(member));
        if (leader.Image is not { Sprite: { } person } image)
            return;
        // The picture's upper edge cuts the hair, so it reaches the window's.
        float room = (Object.Parent?.Rect.Height ?? 0) / 2 - LeaderBottom;
        // In a parent 1080 high, room is 540 + 190 = 730 and the factor is exactly 1. At 1200 it
        // is 790 / 730, about 1.08. The lower limit of 1 keeps the full size in lower windows or
        // without a parent.
        image.Rect.Size = LeaderSize * Math.Max(room / (LeaderSize.Y + 10), 1);
        // A pivot at the lower edge lets the picture grow upwards from LeaderBottom.
        image.Rect.Pivot = new(person.Pivot.X, 0);
        image.Alpha = 1;
    }

    /// <summary>
    /// Call it after SetupTeamInfo, which lays the row out again by the number of members.
    /// </summary>
    public void Initialize_2on2() => ShowSlots(QVConstants.Match.InGame.EVENT_TEAM_MEMBER_MAX);

    void ShowSlots(int count)
    {
        // Centres the row on zero: three cards stand at -171, 0 and 171, two at -85.5 and 85.5.
        for (int i = 0; i < slots.Length; i++)
            slots[i].Shifted((i - (count - 1) / 2f) * CardPitch, 0).Object.IsActive = i < count;
    }

    /// <summary>Counts the total up from nothing, then presents the skills.</summary>
    public async Task TotalParamCountUp()
    {
        AnimationFinished = false;
        await CountUp(0, TotalParam, 1, Ease.Linear);
        await ShowSkill();
    }

    /// <summary>
    /// The first argument is read before the second assigns, so the label counts from the old total
    /// to the new one. TotalParam itself has the new value at once, before the label gets there.
    /// </summary>
    public Task PlayTotalParamCountUpAnimation(int goalValue) => CountUp(TotalParam, TotalParam = goalValue, COUNT_UP_DURATION, default);

    /// <summary>
    /// The double keeps large totals exact, as a float can't hold every whole number above
    /// 16,777,216.
    /// </summary>
    Task CountUp(int from, int to, float seconds, Ease ease) =>
        Tweens.Value(0, 1, seconds, part => teamTotalParam.Text = $"{from + (to - from) * (double)part:N0}", ease).Play(Lifetime);

    public async Task ShowSkill()
    {
        await Wait.Seconds(SHOW_SKILL_START_DELAY, Lifetime);
        // The lookup gives an empty sequence for a card without skills, and the list pattern then
        // passes that member over. Hidden slots are passed over as well.
        foreach (var (slot, member) in slots.Zip(memberList))
            if (slot.Object.IsActive && cardIdActiveSkill![member.CardId].ToList() is [_, ..] skills)
                await Present(slot, skills);
        AnimationFinished = true;
    }

    async Task Present(Slot slot, List<SkillActivation> skills)
    {
        slot.MoveYTo(CardRaise, 0.2f, Ease.OutBack).Start();
        // The bonuses of all the member's skills are added in one step: 1000 with skills worth 30
        // and 20 counts straight to 1050.
        await Task.WhenAll(
            slot.Light.Begin(),
            shelf.Show(skills, memberList),
            PlayTotalParamCountUpAnimation(TotalParam + skills.Sum(skill => skill.GetTotalStatusValue(memberList)))
        );
        // Tested after the badges and the count are done. When the pause is lifted, the full
        // SHOW_SKILL_DURATION still follows.
        await Wait.While(() => IsTutorialAnimationPause, Lifetime);
        await Wait.Seconds(SHOW_SKILL_DURATION, Lifetime);
        // Closing is not awaited, so the next member's turn starts while this one's card is still
        // sinking.
        shelf.Close().Forget();
        slot.Light.End().Forget();
        slot.MoveYTo(0, 0.2f).Start();
    }
}
