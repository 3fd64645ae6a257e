/*
 * Adds to a cut's timeline what surrounds the play: effects, drawn visuals, backdrops, grading,
 * focus, crowd, sounds and voices. The methods run once while the cut is built; they turn the
 * times of cues into timeline times through the clock and put clips on new tracks. The callbacks
 * inside the clips run later, during playback, when the cast is known and Action has been set.
 * AddVisual is the shared way to show a drawn visual for the length of a clip.
 */
using Art.Cuts;
using Art.World3D;
using QV.CustomMarker;
using QV.Timeline;
using PlayType = QV.QVConstants.App.VoiceSerif.PlayType;

namespace QV.CutScene;

// The effects, backdrops, lens and cues of a directed cut.
public sealed partial class CutTemplate
{
    const string SoundSheet = "Se_Cut";
    const string QuietCrowd = ".2";

    void AddEffects()
    {
        // This track is added before the effects' own tracks, so an anchor has been moved by the
        // time its effect is drawn.
        var places = AddTrack("effect places");
        // An effect that is over before the timeline starts is left out: begin -1 with 0.8 seconds
        // ends at -0.2.
        foreach (var (i, effect) in cut.Effects.Where(static effect => effect.Begin + effect.Seconds > 0).Index())
        {
            var anchor = AddObject($"effect{i}");
            // A following effect looks up its place at the current action time; any other keeps
            // the place it had at its own time.
            places.Add(
                new CallClip
                {
                    Frame = _ => anchor.Transform.LocalPosition = Action.Find(effect.Place, effect.Follows ? Now : effect.Time),
                },
                effect.Begin,
                effect.Seconds
            );
            // The factory defers the choice until the instance is made, because members and team
            // colour are unknown while building. An effect on an empty slot becomes an empty
            // object.
            var template = new Template(
                effect.Name,
                () => MarksNobody(effect.Place) ? new(effect.Name) : CutEffectView.Make(effect, performance.TeamColor)
            );
            // The clip finds its anchor by name below the root, so the anchor's name must be
            // unique; the index provides that.
            var clip = new EffectClip(template, anchor.Name) { Rotation = new(0, effect.Turn, 0), Scale = new(effect.Size) };
            // Each effect needs a track of its own, because a track makes one instance, from its
            // first clip.
            director.Timeline.Add(new EffectTrack(anchor.Name)).Add(clip, effect.Begin, effect.Seconds);
        }
        var track = AddTrack("drawings");
        foreach (var cue in cut.Block.All("trail"))
        {
            var trail = new CutTrail(cue);
            AddVisual(
                track,
                trail,
                clock.ShownAt(cue.Time),
                clock.Lasts(cue.Time, trail.Length),
                (team, _) => trail.Show(Action, team, Shown)
            );
        }
        foreach (var (_, begin, length) in Spans("rush"))
            AddVisual(track, new RushLines(), begin, length, static (_, _) => { });
        foreach (var cue in cut.Block.All("flash"))
        {
            var flash = new Flash();
            var color = cue.Colors()[0];
            float seconds = cue.Number(0);
            // The length is taken in timeline seconds, without the clock. The fade is quadratic:
            // with 0.4 seconds, at age 0.2 the strength is (1 - 0.5)² = 0.25.
            AddVisual(
                track,
                flash,
                clock.ShownAt(cue.Time),
                seconds,
                (team, age) => flash.Color = color.For(team).Fade(MathF.Pow(1 - age / seconds, 2))
            );
        }
    }

    /// <summary>True if the place is a slot without a member, as in a match of two a side.</summary>
    bool MarksNobody(Place place) => place is Place.Body body && performance.BodyIn(body.Slot) == null;

    /// <summary>Shows a visual for the duration of a clip.</summary>
    /// <param name="show">Called with the team's colour and the seconds since the clip's start.</param>
    void AddVisual(Track track, Visual visual, double begin, double length, Action<Color, float> show)
    {
        // Read anew at each start rather than while building, when no member is in slot 01 yet.
        var team = Color.White;
        AddObject(visual.GetType().Name, visual).IsActive = false;
        track.Add(
            new CallClip
            {
                Started = () =>
                {
                    visual.Object.IsActive = true;
                    team = performance.TeamColor;
                },
                Frame = age => show(team, (float)age),
                Ended = () => visual.Object.IsActive = false,
            },
            begin,
            length
        );
    }

    void AddStage()
    {
        AddObject("qv_stadium_ctrl");
        Track stadium = AddTrack(CutMotionController.STADIUM_CONTROL_BINDING_NAME);
        Track picture = AddTrack("picture");
        Track focus = AddTrack("focus");
        foreach (var (cue, begin, length) in Spans("back"))
        {
            // The first word of the cue is its duration, so the pattern is the second.
            var backdrop = new Backdrop(EnumUtils.ParseEnum<BackdropPattern>(cue[1]));
            var colors = cue.Colors();
            var middle = Place.Parse(cue.After("at") ?? "01");
            bool follows = cue.Has("follow");
            stadium.Add(new StadiumControlAsset(Stadium.PartNames), begin, length);
            AddVisual(
                picture,
                backdrop,
                begin,
                length,
                (team, age) =>
                {
                    backdrop.Transform.LocalPosition = Action.Find(middle, follows ? Now : cue.Time);
                    // With a single colour in the cue, first and last are the same and it serves
                    // for both.
                    backdrop.Show(colors[0].For(team), colors[^1].For(team), age);
                }
            );
        }
        // The controller exists only after AddCamera has put the camera into its object, so that
        // must run first.
        var post = camera.Object.Get<PostProcessController>()!;
        foreach (var (cue, begin, length) in Spans("grade"))
        {
            // The tint is fixed here, before the cast is known, so white stands in for the team's
            // colour.
            var grade = new Effects
            {
                Tint = cue.Colors()[0].For(Color.White),
                Saturation = cue.Number("colour", 1),
                Bloom = cue.Number("bloom"),
            };
            picture.Add(new CallClip { Started = () => post.Grade = grade, Ended = () => post.Grade = Effects.None }, begin, length);
        }
        foreach (var shot in cut.Shots.Where(static shot => shot.IsSoft))
            focus.Add(FocusOn(shot), shot.Begin, (double)shot.End - shot.Begin);
        AddStates(AddTrack("Event"), cut.Block.All("crowd"), QuietCrowd, static joy => new HostEventClip(CrowdEvent, joy));
    }

    /// <summary>
    /// A slot's target is the hips, so a shot of the head focuses 0.6 higher. A subject that is
    /// neither ball nor body has no transform to follow and gets a fixed focus, from the shot's
    /// distance at 0.5.
    /// </summary>
    static DepthOfFieldControlAsset FocusOn(Shot shot) =>
        shot.Subject switch
        {
            Place.Ball => new TargetDepthOfFieldControlAsset("b"),
            Place.Body body => new TargetDepthOfFieldControlAsset(body.Slot, new(0, body.Part == BodyPart.Head ? 0.6f : 0, 0)),
            _ => new DepthOfFieldControlAsset(new(shot.Distance.At(0.5f))),
        };

    void AddCues()
    {
        // Add the sound track first, because only the first of this track and the special-skill track is bound to the player.
        Add(CutMotionController.SOUND_TRACK_BINDING_NAME, "sound", static cue => new SoundClip(SoundSheet, cue[0]) { Name = cue[0] });
        Add(CutMotionController.SPECIAL_SKILL_TRACK_BINDING_NAME, "skill", static _ => new SpecialSkillClip());
        Add(
            CutMotionController.UI_DIRECTOR_BINDING_NAME,
            "ui",
            static cue => new UIDirectorAsset(Enum.Parse<DirectorType>(cue[0])) { Name = cue[0] }
        );
        var voices = AddTrack("voices");
        foreach (var cue in cut.Block.All("voice"))
        {
            // A word that starts with a digit is a slot: "01" becomes OffsetChara01. Other words
            // must be names of the enum, or parsing throws while the cut is built.
            var pattern = Enum.Parse<MatchVoicePattern>(char.IsDigit(cue[0][0]) ? "OffsetChara" + cue[0] : cue[0]);
            var marker = new MatchVoiceMarker(pattern, Enum.Parse<PlayType>(cue[1]))
            {
                GeneralType = cue.Has("school") ? MatchVoiceGeneralType.GeneralType4 : MatchVoiceGeneralType.GeneralType1,
            };
            voices.Markers.Add(new(clock.ShownAt(cue.Time), cue[1], marker));
        }

        void Add(string name, string kind, Func<CutCue, TimelineClip> make)
        {
            // The track is added even when the cut has no such cue, so its name is there to be
            // bound.
            var track = AddTrack(name);
            foreach (var cue in cut.Block.All(kind))
                track.Add(make(cue), clock.ShownAt(cue.Time), SoundClip.DefaultDuration);
        }
    }
}
