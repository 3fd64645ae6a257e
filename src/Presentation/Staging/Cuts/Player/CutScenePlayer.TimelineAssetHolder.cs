/*
 * Builds the timeline of one play by laying cut motions end to end on a single track, then
 * attaches data to each. Bind has to follow the last AddCutClip, since it walks the clips added so
 * far. Clips, bind data and markers are matched by position, so their order must stay the same.
 */
using QV.CustomMarker;

namespace QV.CutScene;

public sealed partial class CutScenePlayer
{
    /// <summary>The timeline of one play, and for each of its clips the cut motion and what is bound to it.</summary>
    public sealed class TimelineAssetHolder
    {
        readonly List<(CutMotionInfo Motion, CutMotionController Controller)> clips = [];
        /// <summary>
        /// Each clip asset is handed this same list before Bind fills it, so Bind refills it in
        /// place; a new list would not reach them.
        /// </summary>
        readonly List<CutBindData> bindDatas = [];
        readonly CutTrackAsset track;

        public TimelineAssetHolder() => track = TimelineAsset.Add(new CutTrackAsset());

        public TimelineAsset TimelineAsset { get; } = new();

        public CutMotionController[] GetCutMotionController() => [.. clips.Select(static clip => clip.Controller)];

        internal IEnumerable<CutMarker> Markers => track.Markers.Select(static marker => (CutMarker)marker.Data!);

        /// <summary>
        /// Needs Bind first: until then the list is empty and the index throws.
        /// </summary>
        internal CutBindData BindDataOf(CutMarker marker) => bindDatas[marker.Clip];

        /// <param name="exitRate">How much of the cut motion plays, in percent.</param>
        internal void AddCutClip(CutMotionInfo motion, CutMotionController controller, CutScenePlayer player, int exitRate)
        {
            // The count is read before the clip is added below, so the first clip gets index 0. An
            // exitRate of 50 gives a share of 0.5.
            track.Append(
                new CutClipAsset(clips.Count, controller, player, bindDatas) { Name = controller.Name },
                controller,
                exitRate / 100f
            );
            clips.Add((motion, controller));
        }

        public void Bind(ICutSceneDataSource dataSource, CutScenePlayer player)
        {
            bindDatas.Clear();
            // Gathered from all clips beforehand, because every clip's data shares this one set.
            HashSet<string> inPlay = [.. clips.SelectMany(static clip => clip.Controller.SlotsInPlay)];
            foreach (var (motion, controller) in clips)
            {
                var data = dataSource.GetBindData(motion, controller);
                data.HostEventList = player.hostEventList;
                data.SlotsInPlay = inPlay;
                foreach (var (name, thing) in player.GeneratorManager.GetMatchObjectInstanceDictionary())
                    data.MatchObjectInstanceDic[name] = thing;
                controller.SetMotionCharacter(data);
                bindDatas.Add(data);
            }
        }
    }
}
