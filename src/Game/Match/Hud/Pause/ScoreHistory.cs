/*
 * Gathers the rows of the goal history as records, ready to be drawn. AddGoals turns lottery
 * results into Goal rows and AddSpecialSkill adds a row for a technique; both look members up in
 * the two team lists and copy score, card id and values at that moment. Each row goes into one of
 * two lists, which Rows joins so that what came before the cheer stands first, whatever the order
 * of the calls. AddGoals can be given the same goals again, since their keys are remembered, while
 * AddSpecialSkill adds a row on each call with a known activator.
 */
using QV.Match.Lottery;

namespace QV.Match;

/// <summary>One side of a row of the history. The card id is 0 where the side has nobody to show.</summary>
public sealed record TeamScoreInfo(int Score, int CardId, int IsAwake, bool IsCheerBuff = false, bool IsSkillShoot = false);

/// <param name="RivalCardParam">The rival's offense when he scored, else his defense.</param>
public abstract record ScoreHistoryRow(TeamScoreInfo User, TeamScoreInfo Rival, int RivalCardParam)
{
    public sealed record Goal(
        TeamScoreInfo User,
        TeamScoreInfo Rival,
        bool IsUserSide,
        bool IsFirstHalf,
        int ElapsedTime,
        int UserCardParam,
        int RivalCardParam
    ) : ScoreHistoryRow(User, Rival, RivalCardParam);

    /// <param name="User">The shooter, who need not be the one whose technique it was.</param>
    public sealed record SpecialSkill(
        TeamScoreInfo User,
        TeamScoreInfo Rival,
        BasePlayerData Activator,
        string Technique,
        int RivalCardParam
    ) : ScoreHistoryRow(User, Rival, RivalCardParam);
}

/// <summary>The goals that the player has seen, before and after the cheer. Rows are only added.</summary>
public sealed class ScoreHistory(IReadOnlyList<BasePlayerData> user, IReadOnlyList<BasePlayerData> rival, bool isDoubles)
{
    readonly List<ScoreHistoryRow> before = [];
    readonly List<ScoreHistoryRow> after = [];
    /// <summary>
    /// The flag for the cheer is part of the key, so a goal with the same progress and turn can be
    /// listed once before the cheer and once after it.
    /// </summary>
    readonly HashSet<(bool, MatchConst.Progress, int)> listed = [];

    /// <summary>
    /// Builds a new list at each read, so a caller that keeps it does not see rows added later.
    /// </summary>
    public IReadOnlyList<ScoreHistoryRow> Rows => [.. before, .. after];

    /// <param name="buffPercent">What the cheer makes of the user's values; null without a buff.</param>
    public void AddGoals(IEnumerable<LotteryResultData> goals, bool isBeforeCheer, int? buffPercent)
    {
        // Add returns false for a known key, so this filter tests and records in one step. A goal
        // that is skipped below stays recorded too.
        foreach (var goal in goals.Where(goal => listed.Add((isBeforeCheer, goal.Progress, goal.Turn))))
        {
            bool isOwn = goal.IsUserSideAction;
            // The scoring side shows its shooter and the other side its keeper: for a rival goal,
            // own is the user's keeper and other the rival's shooter.
            var (own, other) = isOwn
                ? (Member(user, goal.ShootCharacterId), Keeper(rival))
                : (Keeper(user), Member(rival, goal.ShootCharacterId));
            // In doubles a side without a member is kept, with card id 0 and value 0; otherwise
            // the whole row is left out.
            if (!isDoubles && (own == null || other == null))
                continue;
            (isBeforeCheer ? before : after).Add(
                new ScoreHistoryRow.Goal(
                    Side(goal.UserGoalCount, own) with
                    {
                        IsCheerBuff = buffPercent != null,
                    },
                    Side(goal.RivalGoalCount, other),
                    isOwn,
                    goal.Progress == MatchConst.Progress.FirstHalf,
                    goal.Turn * MatchConst.MATCH_TIME_UNIT,
                    Buffed((isOwn ? own?.Offense : own?.Defense) ?? 0, buffPercent),
                    (isOwn ? other?.Defense : other?.Offense) ?? 0
                )
            );
        }
    }

    public void AddSpecialSkill(int userGoals, int rivalGoals, int activateCharacterId, int shootCharacterId, string technique)
    {
        if (Member(user, activateCharacterId) is not { } activator)
            return;
        // An unknown shooter falls back to the activator, and the row then reads as the
        // activator's own shot.
        var shooter = Member(user, shootCharacterId) ?? activator;
        // Doubles takes the first rival, so that list must not be empty.
        var defender = isDoubles ? rival[0] : Keeper(rival);
        // Just one of the two flags is set: the cheer mark when another member shoots, the skill
        // shot when the activator does.
        var own = Side(userGoals, shooter) with { IsCheerBuff = shooter != activator, IsSkillShoot = shooter == activator };
        before.Add(new ScoreHistoryRow.SpecialSkill(own, Side(rivalGoals, defender), activator, technique, defender?.Defense ?? 0));
    }

    /// <summary>
    /// Null counts as 100 percent. The product is taken as long so that it can't overflow, and the
    /// division drops the fraction: 155 at 110 percent is 17050 / 100 = 170.
    /// </summary>
    public static int Buffed(int value, int? percent) => (int)((long)value * (percent ?? 100) / 100);

    static TeamScoreInfo Side(int score, BasePlayerData? member) => new(score, member?.CardId ?? 0, member?.IsAwake ?? 0);

    static BasePlayerData? Member(IReadOnlyList<BasePlayerData> team, int characterId) =>
        team.FirstOrDefault(member => member.CharacterId == characterId);

    static BasePlayerData? Keeper(IReadOnlyList<BasePlayerData> team) => team.FirstOrDefault(static member => member.IsGoleiro);
}
