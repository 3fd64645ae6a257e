/*
 * Runs the comparison shown during a shot, with two panels for each side around a VS sign.
 * SetDatas clears the last shot and fills the panels needed, Run fades the overlay in and starts
 * them, SetEvaluation marks the attackers with the result, and Complete fades out and then resets.
 * Panels without data stay inactive and are skipped by the later steps. The root group's alpha is
 * driven by one shared tween, so a new fade replaces a running one.
 */
using QV.Match;
using QV.Sound;
using static QV.Match.HudKit;

namespace Performances;

/// <summary>Compares the shooters with the defender at the foot of the screen, and tells how the shot went.</summary>
public sealed class ShootUIPerformer : SceneView
{
    const float FadeTime = 0.1f;

    /// <param name="IsOffence">True for a member of the user's side, whoever attacks.</param>
    public sealed record CharacterStatus(string CardPath, bool IsOffence, int Point, int AddCheerPoint)
    {
        /// <summary>
        /// IsAwake + 1 picks the picture that belongs to the card's awakening state.
        /// </summary>
        public static CharacterStatus Of(BasePlayerData member, int point, int addCheerPoint) =>
            new(
                AssetDataLoad.GetCardSmallImagePath(member.CardId, member.IsAwake + 1),
                member.TeamId == BasePlayerData.UserTeamId,
                point,
                addCheerPoint
            );
    }

    readonly CanvasGroup rootObjectGroup = new();
    /// <summary>
    /// The second argument is the place counted outwards, so index 0 is the panel nearest the VS
    /// sign.
    /// </summary>
    readonly CharacterStatusAtShootUI[] playerStatuses = [new(isUserSide: true, 0), new(isUserSide: true, 1)];
    readonly CharacterStatusAtShootUI[] enemyStatuses = [new(isUserSide: false, 0), new(isUserSide: false, 1)];
    Tween? fade;
    ISoundPlayer? soundPlayer;
    bool isPairAction;

    /// <summary>
    /// Turns true when the overlay's fade of 0.1 s ends, which is earlier than the panels' own
    /// entries, as those last at least 0.5 s. Reset sets it back to false.
    /// </summary>
    public bool IsCompleteRunSequence { get; private set; }
    public bool IsShown => rootObjectGroup.Object.IsActiveInTree;

    IEnumerable<CharacterStatusAtShootUI> Panels => playerStatuses.Concat(enemyStatuses);

    protected override SceneObject Build() =>
        Group(
            "ShootUI",
            Group(
                    "Overlay",
                    Shade.Along(Bottom, Tone.Ink.Fade(0.7f), 260),
                    Group("Foot", [.. Panels, Headline("VS", "VS", 84, Color.White, Tone.Lemon)]).At(Bottom, 0, 36, 1920, 132)
                )
                .With(rootObjectGroup)
                .With(new Canvas { Order = MatchLayers.Shoot, TakesHits = false })
        );

    protected override void OnEnabled() => Reset();

    public void Initialize(ISoundPlayer? soundPlayer)
    {
        this.soundPlayer = soundPlayer;
        Reset();
    }

    /// <summary>
    /// Stops the fade before hiding, so that it does not go on changing a closed overlay. Calling
    /// it repeatedly does no harm, and SetDatas, Initialize and OnEnabled all depend on it.
    /// </summary>
    public void Reset()
    {
        fade?.Kill();
        IsCompleteRunSequence = rootObjectGroup.Object.IsActive = false;
        foreach (var panel in Panels)
            panel.Reset();
    }

    public void SetDatas(
        IReadOnlyList<CharacterStatus> playerCharacterStatuses,
        IReadOnlyList<CharacterStatus> enemyCharacterStatuses,
        bool isPlayerShoot,
        bool isLinkShoot
    )
    {
        // The panel of an earlier shot may still be open, with more members.
        Reset();
        FillSide(playerStatuses, playerCharacterStatuses, isPlayerShoot);
        FillSide(enemyStatuses, enemyCharacterStatuses, !isPlayerShoot);
        // More than one member on either side is enough for the "pair" sound in Run.
        isPairAction = playerCharacterStatuses.Count > 1 || enemyCharacterStatuses.Count > 1;

        // Statuses beyond the two panels are dropped. Whether a panel attacks comes from the
        // isOffence argument here, not from the record's property of that name, which tells the
        // side. Only the first attacker carries the shot caption; the full count is passed on
        // because it decides the panel's distance from the middle.
        void FillSide(CharacterStatusAtShootUI[] panels, IReadOnlyList<CharacterStatus> statuses, bool isOffence)
        {
            for (int i = 0; i < Math.Min(panels.Length, statuses.Count); i++)
                panels[i].SetDatas(statuses[i], isOffence, isOffence && i == 0, isLinkShoot, statuses.Count);
        }
    }

    public void Run()
    {
        rootObjectGroup.Object.IsActive = true;
        rootObjectGroup.Alpha = 0;
        foreach (var panel in Panels.Where(static panel => panel.IsActive))
            panel.Run();
        soundPlayer.PlayMatchSe("Se_UI_Match_Shoot", "se_UI_match_shoot", isPairAction ? "pair" : "solo");
        Fade(1, () => IsCompleteRunSequence = true);
    }

    /// <param name="rank">0 for a miss, 1 for a goal, 2 for a perfect one; -1 shows nothing.</param>
    public void SetEvaluation(int rank)
    {
        // Leaving here also keeps a negative rank from reaching the panels, where it would index
        // the word table out of range.
        if (rank < 0)
            return;
        // Defenders keep their value and bonus as they are; the result word appears only over
        // attacking members.
        foreach (var panel in Panels.Where(static panel => panel is { IsActive: true, IsOffence: true }))
            panel.SetEvaluation(rank);
        string label = rank switch
        {
            0 => "miss",
            2 => "perfect",
            _ => "good",
        };
        soundPlayer.PlayMatchSe("Se_UI_Match_ShootResult", "se_UI_match_shootResult", label);
    }

    /// <summary>
    /// Reset runs after the fade-out, so the panels disappear only once the overlay is transparent.
    /// </summary>
    public void Complete() => Fade(0, Reset);

    /// <summary>
    /// Run and Complete share this tween; the later call takes over from whatever alpha the earlier
    /// one had reached.
    /// </summary>
    void Fade(float alpha, Action then)
    {
        fade?.Kill();
        fade = rootObjectGroup.FadeTo(alpha, FadeTime).OnComplete(then).Start();
    }
}
