using System.Globalization;
using QV.MasterData;
using QV.Proxy;

namespace QV.Rules;

/// <summary>The conditions and rewards of episodes.</summary>
public static class StoryRules
{
    extension(IMasterTables tables)
    {
        public IReadOnlyList<IEpisode> Episodes(StoryType type) =>
            type switch
            {
                StoryType.School => tables.StorySchoolMasterTable.Rows,
                StoryType.Card => tables.StoryCardMasterTable.Rows,
                StoryType.Cross => tables.StoryCombinationMasterTable.Rows,
                StoryType.Event => tables.StoryEventMasterTable.Rows,
                _ => tables.StoryOtherMasterTable.Rows,
            };

        public IEpisode? Episode(StoryType type, int id) => tables.Episodes(type).FirstOrDefault(episode => episode.Id == id);

        /// <summary>The previous episode; null for the first one.</summary>
        public IEpisode? EpisodeBefore(StoryType type, int id) =>
            tables.Episodes(type).FirstOrDefault(episode => episode.NextStoryId == id);

        /// <summary>True if the previous episode was read, or if there is none.</summary>
        /// <param name="now">If given, the previous episode must also be open by date, as in lists.</param>
        public bool IsPreviousRead(StoryType type, int id, Func<int, bool> isRead, DateTime? now = null) =>
            tables.EpisodeBefore(type, id) is not { } before
            || ((now is not { } time || Period.HasBegun(before.OpenAt, time)) && isRead(before.Id));

        /// <summary>
        /// True if the story screens list the episode, provided the player has it. Episodes of an event stay in the list after the event.
        /// Those of a school vote are only on the vote's screen.
        /// </summary>
        public bool IsListed(StoryType type, int id, DateTime now) =>
            tables.Episode(type, id) switch
            {
                StoryEventMaster story => tables.EventMasterTable.FindById(story.EventId) is not { EventType: (int)EventKind.SchoolVote },
                { } episode => Period.HasBegun(episode.OpenAt, now),
                null => false,
            };

        public IReadOnlyList<StoryRewardMaster> StoryRewards(int group) =>
            [.. tables.StoryRewardMasterTable.Rows.Where(reward => reward.GroupId == group)];

        /// <summary>The title of a pair's episode with both names; empty when one of them is unknown.</summary>
        public string PairTitle(int first, int second, int section, string title) =>
            tables.CharacterMasterTable.FindById(first) is { } a && tables.CharacterMasterTable.FindById(second) is { } b
                ? title
                    .Replace("{0}", a.FullName, StringComparison.Ordinal)
                    .Replace("{1}", b.FullName, StringComparison.Ordinal)
                    .Replace("{2}", section.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal)
                : "";
    }

    // The conditions of each kind of episode, in addition to the previous episode.
    public static bool IsReached(StoryCardMaster episode, int reliability, int awakening, DateTime now) =>
        Period.HasBegun(episode.OpenAt, now) && reliability >= episode.ReleaseCardReliability && awakening >= episode.IsAwake;

    public static bool IsReached(StoryCombinationMaster episode, int pairLevel, DateTime now) =>
        Period.HasBegun(episode.OpenAt, now) && pairLevel >= episode.ReleaseCombinationLv;

    public static bool IsReached(StorySchoolMaster episode, int schoolPoints, DateTime now) =>
        Period.HasBegun(episode.OpenAt, now) && schoolPoints >= episode.ReleasePoint;

    public static bool IsReached(StoryEventMaster episode, int eventPoints, DateTime now) =>
        Period.HasBegun(episode.OpenAt, now) && eventPoints >= episode.ReleasePoint;
}
