/*
 * Plays the cut 8102 with extra clips, markers and a cut-in view added to its loaded timeline.
 * Play first clears the leftovers of an earlier run, then loads the cut, edits its timeline in
 * place, shows the cut-in and plays the same chain. The additions show up because the edited cut
 * stays in the player's cache, and Remove gets rid of them by deleting that cache entry. AddClips
 * and AddMarkers only fill the timeline; its cues come back through the rehearsal.
 */
using Art.World3D;
using QV.Chara;
using QV.CustomMarker;
using QV.CutScene;
using QV.Match;
using QV.Timeline;

namespace QV.Tools;

/// <summary>Shows the clips and helpers that no cut uses, by adding them to one.</summary>
static class ExtraTracks
{
    /// <summary>
    /// Loading, playing and removing build their chain from this one id, so they meet at the same
    /// cache entry. It is a plain number, which Chain turns into a motion cut.
    /// </summary>
    const string Host = "8102";

    public static async Task Play(DebugCutScenePlayer rehearsal)
    {
        var player = rehearsal.Player;
        var motion = DebugCutScenePlayer.Chain(Host).CutMotionList[0];
        // A finished play holds its last frame, so it is stopped before Remove deletes the cut
        // from the cache.
        player.Stop();
        // Without this, a second run would add its clips and markers to a timeline that already
        // has them.
        Remove(player);
        if (await player.LoadCutMotion(motion, addRefCountFlag: false) is not (_, { } cut))
            return;
        // Has to be set before AddClips, which looks up the voice line by this member. It is null
        // when the own side is empty.
        player.CheerMember = rehearsal.Own.FirstOrDefault();
        AddClips(rehearsal, cut.Object, cut.Director.Timeline);
        AddMarkers(cut.Director.Timeline.Add(new Track("markers")));
        var cutIn = new SpecialSkillTriggerView();
        rehearsal.Object.Scene!.Add(Placement.Group("CutIn", cutIn).With(new Canvas { Order = CanvasOrder.Bars }).With(new CutIn()));
        var technique = DatabaseManager.Instance.TechniqueSpecialMasterTable.Rows.First();
        // The view takes a card id, so the first card of the technique's character is looked up.
        // First throws if that character has no card.
        await cutIn.Show(
            DatabaseManager.Instance.CardMasterTable.Rows.First(card => card.CharacterId == technique.CharacterId).Id,
            technique.Name
        );
        // The callback takes away the cut-in when the chain ends. The edited cut itself stays
        // cached until Remove is called.
        await rehearsal.Play(Host, RemoveCutIns);
    }

    /// <summary>
    /// Removes what was added. The next play has to call it, because a cut stays at its last frame, and a stopped one reports no end.
    /// </summary>
    public static void Remove(CutScenePlayer player)
    {
        RemoveCutIns();
        player.CutCache.DeleteCache(DebugCutScenePlayer.Chain(Host).CutMotionList[0].AssetFileName);
    }

    static void RemoveCutIns()
    {
        // The matches are copied to an array before the loop, so destroying objects cannot disturb
        // the search that is being enumerated.
        foreach (var cutIn in App.Current.Scenes.FindAll<CutIn>().ToArray())
            cutIn.Object.Destroy();
    }

    static void AddMarkers(Track track)
    {
        object[] markers =
        [
            new CharacterHeightAdjustMarker("offset_chara02"),
            new GoalObjectMarker(false),
            new GoleiroCutSceneEnterMarker(),
            new SideHandThrowCutSceneEnterMarker(),
            new SlidingSaveCutSceneEnterMarker(),
            new GoleiroCutSceneExitMarker(),
            new GoalObjectMarker(),
        ];
        // Spaces the markers 0.2 apart from 1.2, so the first is at 1.2 and the seventh at 2.4.
        // The order of the array is the order of firing: the goalkeeper's exit has to follow the
        // enter markers.
        foreach (var (i, marker) in markers.Index())
            track.Markers.Add(new(1.2 + i * 0.2, marker.GetType().Name, marker));
    }

    static void AddClips(DebugCutScenePlayer rehearsal, SceneObject root, TimelineAsset timeline)
    {
        var sparks = new Template(
            "Sparks",
            static () =>
                new SceneObject("Sparks", new Particles(new(SparkShape.Star, 20, 0.6f, Color.White) { Loops = true, Spread = 0.6f }))
        );
        Add("time", new TimeScaleClip(0.4f), 0.6, 0.4);
        // The cut must contain an object named "offset_chara01"; the lookup is not checked for
        // null.
        Add("follower", new BoneFollowAsset(root.Find("offset_chara01")!, sparks, Skeleton.NameOf(Bone.HandL)), 0, 4);
        // Bound to the rehearsal's object, because the rehearsal is the one that implements
        // ICharaWordsEmit and turns the words into a cue.
        Add("words", new CharaWordsAsset(WordType.PassGive, "01"), 0.7, 0.5).Binding = rehearsal.Object;
        Add("springBoneTrack_01", new SpringBoneAsset(new SpringBoneParam(Skeleton.NameOf(Bone.SleeveL), 0.02f)), 0, 4);
        Add("VTF", new VTFClipAsset(), 1, 1);
        // Uses the event name that the rehearsal registered with the player in Initialize, so the
        // text reaches its Cued event.
        Add("SE", new HostEventClip(DebugCutScenePlayer.HostEvent, "Host event"), 0.9, 0.5);
        Add(CutMotionController.CHARACTER_HEIGHT_ADJUST_BINDING_NAME, new CharacterHeightAdjustAsset(), 3, 1);
        timeline
            .Add(new EffectTrack("floor"))
            .Add(
                new EffectClip(sparks, Skeleton.NameOf(Bone.Head))
                {
                    PositionName = "offset_chara02",
                    EffectGeneratePoint = EffectGeneratePoint.Floor,
                },
                0,
                4
            );
        rehearsal.Player.AddTransitionClip(timeline.Add(new Track("fade") { Binding = root.Add(new Flash()) }), 3);
        // Without a cheering member the id 0 is looked up. If no line is found, the voice track is
        // left out and the rest goes on.
        if (
            DatabaseManager
                .Instance.CharacterVoiceMasterTable.FindByCharacterId(rehearsal.Player.CheerMember?.CharacterId ?? 0)
                .RandomElementAt() is
            { } line
        )
            Add("voice", new VoicePlayAsset(line.FileName, line.CueName, line.CueSelecta, line.CueSelectaName), 2.8, 0.5);
        // Ends the method when there is no stadium, so only additions that need one may stand
        // below.
        if (rehearsal.Player.GeneratorManager.StadiumObject is not { } stadium)
            return;
        root.Add(new HideOGoal(stadium));
        if (stadium.Find("surroundings")?.GetBelow<Scenery>() is { } sky)
            Add("sky", new SkyboxAsset(sky, static () => new(SkyArt.Draw(), repeats: true)), 2, 0.5);

        // Gives each clip a track of its own, so clips may overlap in time: "follower" runs from 0
        // to 4 while "time" runs from 0.6 to 1. The track is returned for callers that have to
        // bind it.
        Track Add(string name, TimelineClip clip, double start, double length)
        {
            var track = timeline.Add(new Track(name));
            track.Add(clip, start, length);
            return track;
        }
    }
}
