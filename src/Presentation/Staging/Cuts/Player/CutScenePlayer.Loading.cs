using QV.CustomMarker;
using QV.Timeline;

namespace QV.CutScene;

// The timeline of a play, and what has to be loaded for it.
public sealed partial class CutScenePlayer
{
    /// <summary>The timeline of one play, and for each of its clips the cut motion and what is bound to it.</summary>
    public sealed class TimelineAssetHolder
    {
        readonly List<(CutMotionInfo Motion, CutMotionController Controller)> clips = [];
        readonly List<CutBindData> bindDatas = [];
        readonly CutTrackAsset track;

        public TimelineAssetHolder() => track = TimelineAsset.Add(new CutTrackAsset());

        public TimelineAsset TimelineAsset { get; } = new();

        public CutMotionController[] GetCutMotionController() => [.. clips.Select(static clip => clip.Controller)];

        internal IEnumerable<CutMarker> Markers => track.Markers.Select(static marker => (CutMarker)marker.Data!);

        internal CutBindData BindDataOf(CutMarker marker) => bindDatas[marker.Clip];

        /// <param name="exitRate">How much of the cut motion plays, in percent.</param>
        internal void AddCutClip(CutMotionInfo motion, CutMotionController controller, CutScenePlayer player, int exitRate)
        {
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

    public CutMotionLoader Loader => field ??= new(GeneratorManager, director);

    /// <inheritdoc cref="CutMotionLoader.IsCaching"/>
    public bool isCache
    {
        get => Loader.IsCaching;
        set => Loader.IsCaching = value;
    }
    public CutMotionCache CutCache
    {
        get => Loader.Cache;
        set => Loader.Cache = value;
    }
    public bool IsUseVoiceMaker { get; set; } = true;

    /// <summary>Destroys the cached cut motions that nobody needs any more. The one on the screen may be among them, so cover it.</summary>
    public void ClearCache() => CutCache.DeleteCacheData();

    public async Task<TimelineAssetHolder> GetTimelineHolder(ICutSceneDataSource dataSource)
    {
        var info = dataSource.GetCutSceneInfo();
        if (info == null)
            App.Current.Log.Warn($"The cut scene of highlight {dataSource.GetCutSceneData().UniqueId} has no cut motions");
        var holder = await CreateTimelineHolderAsync(dataSource, info ?? new());
        holder.Bind(dataSource, this);
        return holder;
    }

    /// <summary>A cut motion that cannot be loaded is left out.</summary>
    public async Task<TimelineAssetHolder> CreateTimelineHolderAsync(ICutSceneDataSource dataSource, CutSceneInfo cutSceneInfo)
    {
        var holder = new TimelineAssetHolder();
        foreach (var motion in cutSceneInfo.CutMotionList.ToArray())
        {
            if (await LoadCutMotion(motion, addRefCountFlag: false) is not (_, { } controller))
                continue;
            foreach (
                var clip in controller
                    .Director.Timeline.Find(CutMotionController.SPECIAL_SKILL_TRACK_BINDING_NAME)
                    ?.Clips.OfType<SpecialSkillClip>()
                    ?? []
            )
                clip.CharacterId = dataSource.GetMainChara()?.CharacterId ?? 0;
            holder.AddCutClip(motion, controller, this, CutMotionLoader.RowOf(motion)?.CutExitRate ?? 100);
        }
        return holder;
    }

    /// <inheritdoc cref="CutMotionLoader.Load"/>
    public Task<(string AssetName, CutMotionController? Controller)> LoadCutMotion(CutMotionInfo cutMotionInfo, bool addRefCountFlag) =>
        Loader.Load(cutMotionInfo, addRefCountFlag, Lifetime);

    /// <summary>Chooses and loads the lines of the voice markers, and loads the sheets of the sound clips.</summary>
    public async Task LoadMarkerAsset(ICutSceneDataSource dataSource, TimelineAssetHolder? assetHolder = null)
    {
        assetHolder ??= await GetTimelineHolder(dataSource);
        foreach (var controller in assetHolder.GetCutMotionController())
        {
            controller.Object.Get<MatchVoiceMarkerReceiver>()?.IsEnabled = IsUseVoiceMaker;
            foreach (var clip in controller.Director.Timeline.Tracks.SelectMany(static track => track.Clips).OfType<SoundClip>())
                SoundPlayer?.LoadSe(clip.CueSheet).Forget();
        }
        if (!IsUseVoiceMaker)
            return;
        // The lines are chosen one after another and loaded side by side: each load takes a frame or two.
        await Task.WhenAll([.. assetHolder.Markers.Where(static marker => marker.Data is BaseMatchMarker).Select(LoadVoice)]);

        Task LoadVoice(CutMarker marker) =>
            ((BaseMatchMarker)marker.Data!).LoadVoiceAsset(
                this,
                assetHolder.BindDataOf(marker).Cast.ToDictionary(static slot => slot.Key, static slot => slot.Value.Member)
            );
    }
}
