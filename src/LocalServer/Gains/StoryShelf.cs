/*
 * Opens the story episodes that a player has earned, and gives the five kinds of story the same
 * access to their different row tables. Each entry of the dictionary joins a kind to a generic
 * shelf, whose delegates read and write the columns of that row type, and to a function that turns
 * master rows into episodes with a condition to test later. Unlocking goes through every shelf,
 * skips what has a row already, and adds a row for each episode that has begun and is reached. The
 * shelves keep no player data; it all comes from the visit passed in.
 */
namespace QV.LocalServer;

/// <param name="IsReached">Whether the player has the points, the trust or the level that the episode requires.</param>
readonly record struct Episode(int Id, int RewardGroup, string OpenAt, Func<bool> IsReached);

/// <summary>One kind of story: its episodes, and the player's rows for them.</summary>
abstract class StoryShelf
{
    /// <summary>
    /// Each episode's condition is a closure over the visit. It looks up the player's rows only
    /// when IsReached is called, so it sees rows as they are at that moment.
    /// </summary>
    public required Func<Visit, IEnumerable<Episode>> Episodes { get; init; }

    /// <summary>
    /// An episode is open as soon as it has a row, read or not. The set is a copy and does not grow
    /// with later calls of Add.
    /// </summary>
    public abstract HashSet<int> Open(Visit visit);
    public abstract bool IsRead(Visit visit, int id);
    /// <summary>
    /// Does not look for an existing row, so the caller has to rule out a second one, as Unlock
    /// does with the set from Open.
    /// </summary>
    public abstract void Add(Visit visit, int id);
    /// <summary>
    /// The episode must be open already, because the row that is found gets used without a test for
    /// null.
    /// </summary>
    public abstract void Read(Visit visit, int id);
    public abstract IEnumerable<int> Unread(Visit visit);
}

sealed class StoryShelf<TRow>(Func<TRow, int> id, Func<int, TRow> make, Func<TRow, int> isRead, Action<TRow> read) : StoryShelf
    where TRow : UserBaseVO
{
    public override HashSet<int> Open(Visit visit) => [.. visit.Rows<TRow>().Select(id)];

    /// <summary>
    /// False both for an episode without a row and for an open one whose flag is still 0.
    /// </summary>
    public override bool IsRead(Visit visit, int story) => visit.Rows<TRow>().Find(row => id(row) == story) is { } row && isRead(row) > 0;

    public override void Add(Visit visit, int story) => visit.Rows<TRow>().Add(make(story));

    public override void Read(Visit visit, int story) => read(visit.Rows<TRow>().Find(row => id(row) == story)!);

    /// <summary>
    /// Uses Look instead of Rows, because nothing is changed here and the table need not be opened
    /// for changes.
    /// </summary>
    public override IEnumerable<int> Unread(Visit visit) => visit.Look<TRow>().Where(row => isRead(row) < 1).Select(id);
}

static class Stories
{
    public static readonly IReadOnlyDictionary<StoryType, StoryShelf> Shelves = new Dictionary<StoryType, StoryShelf>
    {
        [StoryType.School] = new StoryShelf<UStorySchoolVO>(
            static row => row.story_school_id,
            static id => new() { story_school_id = id },
            static row => row.is_read,
            static row => row.is_read = 1
        )
        {
            // A player without a row for the school is tested with -1 points, which keeps him
            // apart from one who has a row with 0.
            Episodes = static visit =>
                visit.Master.StorySchoolMasterTable.Rows.Select(story => new Episode(
                    story.Id,
                    story.RewardGroupId,
                    story.OpenAt,
                    () =>
                        StoryRules.IsReached(
                            story,
                            visit.Rows<USchoolVO>().Find(row => row.school_id == story.SchoolId)?.story_point ?? -1,
                            visit.Now
                        )
                )),
        },
        [StoryType.Card] = new StoryShelf<UStoryCardVO>(
            static row => row.story_card_id,
            static id => new() { story_card_id = id },
            static row => row.is_read,
            static row => row.is_read = 1
        )
        {
            // Without the card the condition is false at once, and the rules are not asked. With
            // it, both its trust and its awakening count.
            Episodes = static visit =>
                visit.Master.StoryCardMasterTable.Rows.Select(story => new Episode(
                    story.Id,
                    story.RewardGroupId,
                    story.OpenAt,
                    () =>
                        visit.Rows<UCardVO>().Find(row => row.card_id == story.CardId) is { } card
                        && StoryRules.IsReached(story, card.card_reliability, card.is_awake, visit.Now)
                )),
        },
        [StoryType.Cross] = new StoryShelf<UStoryCombinationVO>(
            static row => row.story_combination_id,
            static id => new() { story_combination_id = id },
            static row => row.is_read,
            static row => row.is_read = 1
        )
        {
            Episodes = static visit =>
                visit.Master.StoryCombinationMasterTable.Rows.Select(story => new Episode(
                    story.Id,
                    story.RewardGroupId,
                    story.OpenAt,
                    () =>
                        visit.Rows<UCharacterCombinationVO>().Find(row => row.combination_id == story.CombinationId) is { } pair
                        && StoryRules.IsReached(story, pair.combination_lv, visit.Now)
                )),
        },
        [StoryType.Event] = new StoryShelf<UStoryEventVO>(
            static row => row.story_event_id,
            static id => new() { story_event_id = id },
            static row => row.is_read,
            static row => row.is_read = 1
        )
        {
            // Episodes of past events are opened with a key instead.
            Episodes = static visit =>
                visit.Master.StoryEventMasterTable.Rows.Select(story => new Episode(
                    story.Id,
                    story.RewardGroupId,
                    story.OpenAt,
                    () =>
                        StoryRules.IsReached(story, visit.EventPoints(story.EventId), visit.Now)
                        && visit.Master.EventMasterTable.FindById(story.EventId) is { } row
                        && Period.Holds(row.StartAt, row.EndAt, visit.Now)
                )),
        },
        [StoryType.Other] = new StoryShelf<UStoryOtherVO>(
            static row => row.story_other_id,
            static id => new() { story_other_id = id },
            static row => row.is_read,
            static row => row.is_read = 1
        )
        {
            // These can be read in any order. A row marks the next one as new, and lets the game offer it after the one before.
            Episodes = static visit =>
                visit.Master.StoryOtherMasterTable.Rows.Select(story => new Episode(
                    story.Id,
                    story.RewardGroupId,
                    story.OpenAt,
                    () =>
                        visit.Master.IsPreviousRead(
                            StoryType.Other,
                            story.Id,
                            before => visit.Rows<UStoryOtherVO>().Find(row => row.story_other_id == before) is { is_read: > 0 },
                            visit.Now
                        )
                )),
        },
    };

    /// <summary>
    /// The first table with a row for the event decides: a row with 0 points there gives 0, even if
    /// the doubles table has more. Only without a row in either is the result -1.
    /// </summary>
    extension(Visit visit)
    {
        /// <summary>The player's points, or -1 before his first visit to the event.</summary>
        int EventPoints(int id) =>
            visit.Rows<UEventVO>().Find(row => row.event_id == id)?.total_event_pt
            ?? visit.Rows<UEventDoublesVO>().Find(row => row.event_id == id)?.point
            ?? -1;

        /// <summary>Opens every episode whose conditions are met.</summary>
        public void Unlock()
        {
            foreach (var shelf in Shelves.Values)
            {
                // Taken once per shelf, before rows are added. If the tables list episodes 1, 2
                // and 3 and the player has 1, only 2 and 3 are tested. If 2 has begun and is
                // reached but 3 is not, one row is added, and 3 is tested again at the next call.
                var open = shelf.Open(visit);
                foreach (var episode in shelf.Episodes(visit).Where(episode => !open.Contains(episode.Id)).ToList())
                    if (Period.HasBegun(episode.OpenAt, visit.Now) && episode.IsReached())
                        shelf.Add(visit, episode.Id);
            }
        }
    }
}
