/*
 * Lets a player finish story episodes, open episodes of past events with a key, mark photos as
 * seen and enter running story events. Register binds each route to a handler, which checks the
 * request before it changes the player's rows. End and Release work on the shelf of a story type,
 * which tells which episodes exist, which are open and which are read. Finishing a school story
 * creates its photo rows through AddPhotos, and LookAtPhoto later marks them.
 */
namespace QV.LocalServer;

/// <summary>Reading stories and receiving their rewards.</summary>
static class StoryCalls
{
    public static void Register(Rules rules)
    {
        rules.Add<StoryEndRequestVO>("story/end", End);
        rules.Add<StoryReleaseRequestVO>("story/release", Release);
        rules.Add<StoryPhotoReadRequestVO>("story/photo/read", LookAtPhoto);
        rules.Add<StoryEventTopRequestVO>("event/story/top", EnterEvent);
    }

    static void End(Visit visit, StoryEndRequestVO request)
    {
        var type = (StoryType)request.story_type;
        if (!Stories.Shelves.TryGetValue(type, out var shelf))
            throw new Refusal(Code.BadRequest, "ストーリーが見つかりません");
        var episodes = shelf.Episodes(visit).ToList();
        // Gives -1 for an unknown id, so the check below must test the index before it uses it.
        int at = episodes.FindIndex(episode => episode.Id == request.story_id);
        bool isOpen = shelf.Open(visit).Contains(request.story_id);
        // An episode that has not begun is refused as if it did not exist, unless the player
        // already has it open; then its date no longer matters.
        if (at < 0 || (!isOpen && !Period.HasBegun(episodes[at].OpenAt, visit.Now)))
            throw new Refusal(Code.BadRequest, "ストーリーが見つかりません");
        var read = episodes[at];
        // Having begun is not enough: an episode that is not open must also be one that clients
        // offer without a row.
        if (!isOpen && !IsOffered(visit, type, read.Id))
            throw new Refusal(Code.NotAllowed, "まだ読めないストーリーです");
        // Stories of the type Other can be read in any order; other types need the previous
        // episode first.
        if (type != StoryType.Other && !visit.Master.IsPreviousRead(type, read.Id, id => shelf.IsRead(visit, id)))
            throw new Refusal(Code.NotAllowed, "ひとつ前のストーリーを先に読んでください");
        // An offered episode gets its row only now, before it is marked as read.
        if (!isOpen)
            shelf.Add(visit, read.Id);
        // Reading an episode again ends here without an error, so rewards, mission counts, photos
        // and school points come only with the first reading.
        if (shelf.IsRead(visit, read.Id))
            return;
        shelf.Read(visit, read.Id);
        visit.Deliver(visit.Master.StoryRewards(read.RewardGroup), RouteId.StoryEnd);
        visit.Count(MissionAction.Story);
        if (type == StoryType.Cross)
            visit.Count(MissionAction.Cross);
        if (type == StoryType.School)
            AddPhotos(visit, read.Id);
        if (type == StoryType.Event && visit.Master.StoryEventMasterTable.FindById(read.Id) is { } story)
            visit.GainSchoolPoints(story.RewardSchoolId, story.RewardSchoolPoint);
        visit.Unlock();
    }

    /// <summary>
    /// Clients offer some episodes without a row for them: all of the other stories, and those of an owned card that need no awakening,
    /// regardless of its trust.
    /// </summary>
    static bool IsOffered(Visit visit, StoryType type, int story) =>
        type == StoryType.Other
        || (
            type == StoryType.Card
            && visit.Master.StoryCardMasterTable.FindById(story) is { IsAwake: < 1 } episode
            && visit.Rows<UCardVO>().Find(card => card.card_id == episode.CardId) != null
        );

    public static void AddPhotos(Visit visit, int story)
    {
        // Only missing rows are created, so a photo that the player already has keeps its read
        // mark.
        foreach (var photo in visit.Master.StorySchoolPhotoMasterTable.Rows.Where(photo => photo.StorySchoolId == story))
            visit
                .Rows<UStorySchoolPhotoVO>()
                .Find(row => row.story_school_photo_id == photo.Id, () => new() { story_school_photo_id = photo.Id });
    }

    /// <summary>Opens an episode of a past event with a key.</summary>
    static void Release(Visit visit, StoryReleaseRequestVO request)
    {
        if (request.story_type != (int)StoryType.Event || visit.Master.StoryEventMasterTable.FindById(request.story_id) is not { } story)
            throw new Refusal(Code.BadRequest, "ストーリーが見つかりません");
        // The event must be over: at the exact end the key is still refused, and so it is when the
        // end cannot be read as a date.
        if (
            visit.Master.EventMasterTable.FindById(story.EventId) is not { } past
            || Period.Read(past.EndAt) is not { } end
            || visit.Now <= end
        )
            throw new Refusal(Code.NotAllowed, "開催中のイベントには、ストーリーキーを使えません");
        var shelf = Stories.Shelves[StoryType.Event];
        if (shelf.Open(visit).Contains(story.Id))
            throw new Refusal(Code.NotAllowed, "もう読めるストーリーです");
        if (!visit.Master.IsPreviousRead(StoryType.Event, story.Id, id => shelf.IsRead(visit, id)))
            throw new Refusal(Code.NotAllowed, "ひとつ前のストーリーを先に読んでください");
        // The key is paid after the checks, so a refusal above costs nothing.
        visit.Pay(ItemIds.StoryKey, 1, RouteId.StoryRelease);
        shelf.Add(visit, story.Id);
    }

    static void LookAtPhoto(Visit visit, StoryPhotoReadRequestVO request)
    {
        if (visit.Master.StorySchoolPhotoMasterTable.FindById(request.story_school_photo_id) == null)
            throw new Refusal(Code.NoPhotoStory, "写真が見つかりません");
        // A photo that exists but is not owned gets its own refusal code, apart from that of an
        // unknown id.
        var row =
            visit.Rows<UStorySchoolPhotoVO>().Find(row => row.story_school_photo_id == request.story_school_photo_id)
            ?? throw new Refusal(Code.PhotoNotOwned, "まだ持っていない写真です");
        row.is_read = 1;
    }

    static void EnterEvent(Visit visit, StoryEventTopRequestVO request)
    {
        // The event must be of the story kind, and entry depends on its closing time, not on the
        // end that Release compares with.
        if (
            visit.Master.EventMasterTable.FindById(request.event_id) is not { EventType: (int)EventKind.Story } entered
            || !Period.Holds(entered.StartAt, entered.CloseAt, visit.Now)
        )
            throw new Refusal(Code.NotAllowed, "開催していないイベントです");
        visit.StartEvents();
        visit.Rows<UEventVO>().Resend(visit.EventRow(entered.Id));
        visit.OpenPrologue(entered.Id);
        visit.Unlock();
    }

    extension(Visit visit)
    {
        /// <summary>Opens the first episode of an event for every visitor. Its row is sent again until it is read.</summary>
        public void OpenPrologue(int id)
        {
            // The prologue is the event's episode with section 0; an event without one is left
            // alone.
            if (
                visit.Master.StoryEventMasterTable.Rows.FirstOrDefault(story => story.EventId == id && story.Section == 0)
                is not { } prologue
            )
                return;
            var stories = visit.Rows<UStoryEventVO>();
            var row = stories.Find(row => row.story_event_id == prologue.Id, () => new() { story_event_id = prologue.Id });
            if (row.is_read < 1)
                stories.Resend(row);
        }
    }
}
