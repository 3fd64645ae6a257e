/*
 * Drives a DebugCutScenePlayer from text fields, toggles and buttons. Open waits for the player,
 * connects the controls and plays the first cut; later changes of cut, stadium, side or half go
 * through Play. IsBusy keeps runs of Play from overlapping, and loaded remembers the stadium and
 * cast in place, so that they are loaded again after a change. With isFromDisk, CutsOnDisk
 * rebuilds the cuts of the chain before they play.
 */
using QV.Timeline;
using QV.Viewer.CutScene;
using R3;

namespace QV.Tools;

/// <summary>
/// Plays any cut or chain of cuts with any characters in one of the two stadiums. It has a scene of its own, because it needs the 3D world.
/// </summary>
public sealed class CutsPage : SceneView, IBusy
{
    readonly bool isFromDisk;
    readonly DebugCutScenePlayer rehearsal = new();
    readonly TestCutSceneManger holder;
    readonly InputField chain = Input("Chain", "カットの番号");
    readonly InputField own = Input("Own", "味方の番号");
    readonly InputField rivals = Input("Rivals", "相手の番号");
    readonly QVButton previous = Button("Previous", "前");
    readonly QVButton next = Button("Next", "次");
    readonly QVButton play = Button("Play", "再生", kind: Kind.Go);
    readonly QVButton last = Button("Last", "最後へ");
    readonly QVButton transition = Button("Transition", "切り替え");
    readonly QVButton extras = Button("Extras", "ほかの部品");
    readonly QVButton lone = Button("Lone", "単独");
    readonly Toggle gym = Choice("Gym", "体育館");
    readonly Toggle secondCamera = Choice("SecondCamera", "相手側");
    readonly Toggle secondHalf = Choice("SecondHalf", "後半");
    readonly Toggle fast = Choice("Fast", "1.5倍");
    readonly Toggle paused = Choice("Paused", "停止");
    readonly Label title = Shout("Title", "", Face.Lead, Tone.Paper);
    readonly Label cues = Shout("Cues", "", Face.Small, Tone.Paper);
    CutSceneDataList[] repertoire = [];
    (bool IsGym, string Own, string Rivals)? loaded;
    /// <summary>
    /// The index in repertoire of the cut last chosen with Step; a chain typed by hand does not
    /// change it.
    /// </summary>
    int shown;
    int transitions;

    /// <summary>
    /// Starts as true, so that Play does nothing until Open has finished its setup.
    /// </summary>
    public bool IsBusy { get; private set; } = true;

    /// <param name="isFromDisk">Reads the source files of the cuts again before each play, for writers.</param>
    public CutsPage(bool isFromDisk = false)
    {
        this.isFromDisk = isFromDisk;
        holder = new() { Player = rehearsal.Player };
    }

    protected override SceneObject Build()
    {
        own.Text = "1 2 3 4 5";
        rivals.Text = "21 22 23 24 25";
        var panel = Group(
            "Cuts",
            title.At(TopLeft, 60, 36, 1500, 54),
            cues.At(TopLeft, 60, 90, 1800, 42),
            Row(102, (previous, 108), (chain, 420), (next, 108), (play, 180), (own, 354), (rivals, 354), (secondHalf, 180)),
            Row(24, (gym, 204), (secondCamera, 204), (fast, 204), (paused, 180), (last, 204), (transition, 240), (extras, 276), (lone, 180))
        );
        return panel.With(rehearsal).With(holder);

        // Places each part after the widths before it plus 12 for each gap: widths 108, 420 and
        // 108 start at 0, 120 and 552.
        static SceneObject Row(float y, params (INode Part, float Width)[] parts) =>
            Group(
                    "Row",
                    [
                        .. parts.Select(
                            (part, i) => part.Part.At(Left, parts[..i].Sum(static before => before.Width + 12), 0, part.Width, 66)
                        ),
                    ]
                )
                .At(BottomLeft, 60, y, 1800, 66);
    }

    protected override void OnStarted() => Run(Open);

    async Task Open(CancellationToken token)
    {
        await Wait.Until(() => rehearsal.IsInitialized, token);
        var player = rehearsal.Player;
        repertoire = [.. DebugCutScenePlayer.Repertoire()];
        rehearsal.Cued += Note;
        this.On(player.OnMatchVoiceMarker, voice => Note(voice.IsVoicePlay ? voice.VoiceMaster!.VoiceWords : $"{voice.PlayType}"));
        this.OnTap(previous, () => Step(-1));
        this.OnTap(next, () => Step(1));
        this.OnTap(play, Play);
        this.OnTap(last, player.SetLastFrame);
        // The counter runs through the transition values 0 to 4 and then starts again.
        this.OnTap(transition, () => player.TransitionController.Show((CutSceneTransitionController.TransitionType)(transitions++ % 5)));
        this.OnTap(extras, () => IsBusy ? Task.CompletedTask : ExtraTracks.Play(rehearsal));
        this.OnTap(lone, () => IsBusy ? Task.CompletedTask : PlayLone());
        // Time.Scale is not the page's own, so OnDestroyed sets it back to 1.
        this.On(fast.Changes, static isFast => Time.Scale = isFast ? 1.5f : 1);
        this.On(paused.Changes, isPaused => (isPaused ? player.Pause : (Action)player.Resume)());
        this.OnTap(gym.Changes.Merge(secondCamera.Changes), _ => Play());
        this.OnTap(secondHalf.Changes, PlayInHalf);
        // Must come before Step, whose call of Play would otherwise return at once.
        IsBusy = false;
        await Step(0);
    }

    Task PlayInHalf(bool isSecond)
    {
        rehearsal.Player.IsSecondHalf = isSecond;
        return Play();
    }

    async Task PlayLone()
    {
        await LoneTimeline.Play(rehearsal);
        await Play();
    }

    void Note(string cue) => cues.Text += $"{cue.ReplaceLineEndings("")}　";

    /// <summary>Changes to the next cut. For a player's own intro or technique, the members are he and his school.</summary>
    Task Step(int by)
    {
        // Adding the length keeps the index from going negative: from 0, a step of -1 in a list of
        // 10 gives 9. A step of 0 plays the current cut.
        shown = (shown + by + repertoire.Length) % repertoire.Length;
        chain.Text = repertoire[shown].assetName;
        var people = DatabaseManager.Instance.CharacterMasterTable;
        // Both "12" and "qv_skill_12" give character 12. Other names, or a number that is no
        // character, leave the members as they are. False sorts before true, so the main character
        // comes first and his schoolmates keep their table order.
        if (int.TryParse(chain.Text.Replace("qv_skill_", ""), out int id) && people.FindById(id) is { } main)
            own.Text = string.Join(
                ' ',
                people
                    .All.Where(mate => mate.SchoolId == main.SchoolId && Art.World3D.Players.All.ContainsKey(mate.Id))
                    .OrderBy(mate => mate != main)
                    .Select(static mate => mate.Id)
            );
        return Play();
    }

    async Task Play()
    {
        // A call during another run is dropped, not queued.
        if (IsBusy)
            return;
        IsBusy = true;
        try
        {
            (bool IsGym, string Own, string Rivals) wanted = (gym.IsOn, own.Text, rivals.Text);
            holder.StadiumId = wanted.IsGym ? 2 : 1;
            holder.IsUserSideAction = !secondCamera.IsOn;
            // On the first run loaded is null and differs from any choice, so both stadium and
            // cast are loaded.
            if (wanted.IsGym != loaded?.IsGym)
                await rehearsal.SetStadium(holder.StadiumId);
            // The comparison includes the stadium, so a new stadium also sets the cast again, even
            // with the same numbers.
            if (wanted != loaded)
                await rehearsal.SetCast(Numbers(wanted.Own), Numbers(wanted.Rivals));
            holder.SetTeams(rehearsal.Own, rehearsal.Rivals);
            // Set after the loading, so that a failed load is tried again at the next play.
            loaded = wanted;
            // A chain that is not in the repertoire, such as several cuts typed by hand, gets an
            // empty title.
            title.Text = repertoire.FirstOrDefault(entry => entry.assetName == chain.Text)?.motionName ?? "";
            cues.Text = "";
            // The new cut starts running, so the toggle is put back without calling its handler,
            // which would resume the player.
            paused.SetSilently(false);
            ExtraTracks.Remove(rehearsal.Player);
            // Has to come before the play, which is to find the new controllers in the cache.
            if (isFromDisk)
                CutsOnDisk.Build(rehearsal.Player, chain.Text);
            rehearsal.Player.CancellSpecialSkillNameText();
            rehearsal.Player.HideSpecialSkillNameText();
            await rehearsal.Play(chain.Text, ShowCast, holder.IsUserSideAction);
            // Not awaited, so the page does not stay busy for the sake of the name.
            if (chain.Text.StartsWith("qv_skill", StringComparison.Ordinal))
                rehearsal.Player.ShowSpecialSkillNameTextAsync(title.Text, 3).Forget();
        }
        catch (FormatException fault) when (isFromDisk)
        {
            // A writer's mistake in a source file shows up as the title, and the page stays usable
            // for the next try.
            title.Text = fault.Message;
        }
        finally
        {
            IsBusy = false;
        }

        // Words that are not positive whole numbers are left out: "1 x  0 3" gives 1 and 3.
        static int[] Numbers(string text) =>
            [.. text.Split(' ').Select(static word => int.TryParse(word, out int id) ? id : 0).Where(static id => id > 0)];
    }

    /// <summary>Shows the members of a chain after its end.</summary>
    void ShowCast()
    {
        // A character can be bound more than once in a chain, so Distinct names each member once.
        var people = DatabaseManager.Instance.CharacterMasterTable;
        var names = rehearsal.Player.CacheBindCharaList.Distinct().Select(member => people.FindById(member.CharacterId)?.FullName);
        Note($"（{string.Join('、', names)}）");
    }

    protected override void OnDestroyed() => Time.Scale = 1;
}
