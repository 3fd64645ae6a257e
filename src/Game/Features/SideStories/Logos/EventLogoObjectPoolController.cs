/*
 * Turns the open events of the master data into logo cells, each with its picture for running or
 * over and the way to its screen. The sequence of nodes is lazy: every enumeration makes new
 * cells.
 */
using QV.Master.Database;

namespace QV.StoryEvent;

/// <summary>Makes the logos of the current events. Home and the menu lay them out and destroy them.</summary>
public static class EventLogoObjectPoolController
{
    /// <param name="isViewStatus">Each logo tells whether its event is running or over.</param>
    public static IEnumerable<INode> OnGenerateEventLogo(bool isViewStatus) =>
        GetCellDataList(isViewStatus).Select(static data => new EventLogoSlideCell(data));

    /// <summary>
    /// Empty until the master data is loaded, so callers may ask early but must ask again later.
    /// </summary>
    public static List<EventLogoCellData> GetCellDataList(bool isViewStatus) =>
        !MasterDataDB.IsMasterDataLoaded
            ? []
            :
            [
                .. QVConstants
                    .Event.GetOpenEventMasterListSortById()
                    .Where(static row => !IsContainInvisibleScene((EventKind)row.EventType))
                    .Select(row => new EventLogoCellData(
                        row.Id,
                        isViewStatus ? StatusPathOf(row) : "",
                        GetContainEventSceneTransfer((EventKind)row.EventType)
                    )),
            ];

    /// <summary>
    /// Any time outside StartAt to EndAt gives the closed picture.
    /// </summary>
    static string StatusPathOf(EventMaster row) =>
        TimeUtility.IsWithIn(row.StartAt, row.EndAt)
            ? AssetDataLoad.GetEventOpenImagePath(row.Id)
            : AssetDataLoad.GetEventCloseImagePath(row.Id);

    /// <summary>
    /// Drops an event while its listed scene is the current main scene; kinds without an entry
    /// stay.
    /// </summary>
    static bool IsContainInvisibleScene(EventKind kind) =>
        QVConstants.Event.CheckInvisibleSceneDictionary.TryGetValue(kind, out string? scene)
        && scene == SceneTransitioner.Instance.CurrentMainScene?.GetSceneName;

    /// <summary>
    /// A kind that maps to null still gets a logo, but tapping it does nothing.
    /// </summary>
    static Func<int, Task>? GetContainEventSceneTransfer(EventKind kind) =>
        kind switch
        {
            EventKind.Story => new EventStoryTopSceneTransfer().SceneTransition,
            EventKind.Doubles => new EventDoublesTransfer().SceneTransition,
            EventKind.SchoolVote or EventKind.CharacterVote => new EventVoteTransfer().SceneTransition,
            _ => null,
        };
}
