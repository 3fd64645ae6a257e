using Type = QV.Tutorial.TutorialCommand.Type;

namespace QV.Tutorial;

/// <summary>
/// Plays tutorial and help scripts: it darkens the screen, points at things, tells, waits for taps and leads on. Screens
/// move a waiting script on when the player has done what it asks.
/// </summary>
public sealed class TutorialManager(TouchShutter shutter) : Component, IFrame
{
    const float MessageFade = 0.3f;

    /// <summary>What each command does; true when the script waits for this frame to pass.</summary>
    readonly Dictionary<Type, Func<TutorialCommand, bool>> commands = [];
    readonly Dictionary<string, Action> actions = [];
    TutorialCommand[] source = [];
    string file = "";
    int index;
    double since;
    TutorialArgs args = new();
    Task report = Task.CompletedTask;

    public int CurrentStep { get; set; }

    /// <summary>Told when a waiting command was completed.</summary>
    public Action? NextAction { get; set; }

    /// <summary>Told once when the script ends.</summary>
    public Action? EndTutorialAction { get; set; }

    /// <summary>Told once, after the end, when the player has left the script before it was over.</summary>
    public Action? LeaveAction { get; set; }
    public bool IsLoaded => index < source.Length;
    public bool IsPlaying => IsLoaded && shutter.IsDark;

    /// <summary>A step script leads a new player from screen to screen.</summary>
    public bool IsGuiding => IsLoaded && CurrentStep > 0 && UserProxy.IsTutorial;

    /// <summary>Whether the player is asked just now if he wants to skip the first steps.</summary>
    public bool IsAsking { get; private set; }

    /// <summary>A screen's help is simply left. The first steps of the game can only be skipped together.</summary>
    public bool CanLeave => IsLoaded && file.StartsWith("help_", StringComparison.Ordinal);
    public SceneObject? CurrentTarget => shutter.CurrentTarget;
    Type Current => source[index].Kind;

    protected override void OnCreated()
    {
        // Commands that only set something up run together in one frame.
        void Set(Type name, Action<TutorialCommand> run) =>
            commands[name] = c =>
            {
                run(c);
                Next();
                return false;
            };
        void Hold(Type name, Action<TutorialCommand> run) =>
            commands[name] = c =>
            {
                run(c);
                return true;
            };
        Set(Type.SetStep, c => ReportStep(c.step));
        Set(Type.Open, _ => shutter.Darken());
        Set(Type.Close, _ => Close());
        Set(Type.Menu, c => QVSystemScene.GetInstance()?.SetMenuToggle(c.flag));
        Set(Type.OpenTapPlane, _ => { });
        Set(Type.Label, _ => { });
        Set(Type.Target, c => shutter.SetTarget(Find(c.target), c.position.Vector, c.angle, !c.unfocus));
        Set(Type.CopyTarget, c => shutter.SetCopyTarget(Find(c.target)));
        Set(Type.ArrowTarget, c => shutter.SetArrowTarget(Find(c.target), c.position.Vector, c.angle));
        Set(Type.Unmask, Unmask);
        Set(Type.Message, ShowMessage);
        Set(Type.MessageTopLayer, c => shutter.SetMessageBelow(c.flag));
        Set(Type.PictureStory, c => shutter.ShowPictures(args.PictureStoryLoadTipsPath, c.file, Next));
        commands[Type.SceneTransition] = c => !TryLeave(c.message_key[0]);
        Set(Type.CanvasScaler, _ => { });
        Set(Type.ExecuteAction, c => actions.GetValueOrDefault(c.target)?.Invoke());
        Hold(Type.Wait, _ => { });
        Hold(Type.TapWait, _ => shutter.SetTapPlaneActive(true));
        Hold(Type.TouchBlock, c => HoldFor(c, blocks: true));
        Hold(Type.Sleep, c => HoldFor(c, blocks: false));
        Hold(Type.Dialog, ShowDialog);
        Hold(Type.Run, c => RunTutorial(c.file));
        Hold(Type.End, _ => End());
        Hold(Type.None, _ => Next());
        On(shutter.OnTapAsObservable, Tapped);
        OnTap(shutter.LeaveButton, CloseMark);
    }

    void Tapped()
    {
        if (!IsLoaded || Current != Type.TapWait)
            return;
        shutter.SetTapPlaneActive(false);
        App.Current.Input.Pointers.IgnoreRepeat();
        Next();
    }

    public void Frame()
    {
        if (IsAsking)
            return;
        while (IsLoaded && !commands[Current](source[index])) { }
        if (!IsLoaded)
            source = [];
    }

    // ---- control

    public void RunTutorial(string name)
    {
        if (TutorialScript.Load(name) is not { } script)
        {
            App.Current.Log.Warn($"There is no tutorial script '{name}'");
            if (IsLoaded && Current == Type.Run)
                Next();
            return;
        }
        file = name;
        source = script.source;
        EndTutorialAction = null;
        LeaveAction = null;
        Go(0);
        shutter.CanLeave = CanLeave || IsGuiding;
    }

    /// <summary>The script that teaches at a step of the tutorial.</summary>
    public static string ScriptOf(int step) => $"tutorial_{step:0000}";

    /// <summary>Runs the script of the current step, unless it was the last one that ran.</summary>
    public void RunTutorial()
    {
        string name = ScriptOf(CurrentStep);
        if (file != name)
            RunTutorial(name);
    }

    /// <summary>Lets the script of the same step run once more.</summary>
    public void ClearStepFile() => file = "";

    void Go(int to)
    {
        index = to;
        since = Time.RealNow;
    }

    /// <summary>Completes the command at which the script stands.</summary>
    public void Next()
    {
        if (!IsLoaded || Current == Type.End)
            return;
        if (Current is Type.Wait or Type.TapWait)
            NextAction?.Invoke();
        Go(index + 1);
    }

    public void Jump(string label)
    {
        int to = Array.FindIndex(source, c => c.label == label);
        if (label == "" || to < 0)
            return;
        Go(to);
        shutter.SetTapPlaneActive(false);
    }

    /// <summary>Uncovers the screen. The script stays where it is and can open the shutter again.</summary>
    public void Close()
    {
        shutter.Close();
        actions.Clear();
    }

    /// <summary>Drops the script, for a player who has been led away from it.</summary>
    public void Stop()
    {
        Close();
        source = [];
        file = "";
        CurrentStep = 0;
        EndTutorialAction = null;
        LeaveAction = null;
    }

    /// <summary>Drops a screen's help when the player has left that screen. Step scripts go on in the next one.</summary>
    public void StopHelp()
    {
        if (CanLeave)
            Stop();
    }

    /// <summary>The player has seen enough of a help.</summary>
    public void Leave()
    {
        if (!CanLeave)
            return;
        var leave = LeaveAction;
        LeaveAction = null;
        Close();
        End();
        leave?.Invoke();
    }

    /// <summary>It leaves a help. In the first steps it closes pages, and asks beside a message whether to skip all.</summary>
    async Task CloseMark()
    {
        if (CanLeave)
            Leave();
        else if (shutter.ShowsPictures)
            shutter.ClosePictures();
        else
            await AskToSkip();
    }

    /// <summary>The server gives what lies ahead, and the title leads home.</summary>
    async Task AskToSkip()
    {
        IsAsking = true;
        shutter.IsAside = true;
        try
        {
            bool skips = await Dialogs.Confirm(
                Text("TUTORIAL_ALL_SKIP_TITLE"),
                Text("TUTORIAL_ALL_SKIP_MESSAGE"),
                Lifetime,
                Text("TUTORIAL_ALL_SKIP_BUTTON_YES"),
                Text("TUTORIAL_ALL_SKIP_BUTTON_NO")
            );
            if (!skips || !(await TutorialProxy.Instance.TutorialAllSkip(Lifetime)).IsOk)
                return;
            Stop();
            await Navigation.Go(SceneConstants.TITLE);
        }
        finally
        {
            shutter.IsAside = false;
            IsAsking = false;
        }
    }

    void End()
    {
        shutter.Close();
        source = [];
        var end = EndTutorialAction;
        EndTutorialAction = null;
        end?.Invoke();
    }

    /// <summary>Lets scripts call an action by name; without a name all are forgotten.</summary>
    public void SetExecuteAction(string targetName, Action? action)
    {
        if (targetName == "")
            actions.Clear();
        else if (action == null)
            actions.Remove(targetName);
        else
            actions[targetName] = action;
    }

    public void SetHelpArgs(TutorialArgs? to) => args = to ?? new();

    // ---- commands

    /// <summary>"Outer/Inner" tells objects of one name apart.</summary>
    static SceneObject? Find(string name) =>
        name.Split('/') switch
        {
            [""] => null,
            [var outer, var inner] => App.Current.Scenes.All().FirstOrDefault(node => node.Name == inner && IsInside(node, outer)),
            _ => App.Current.Scenes.FindObject(name),
        };

    static bool IsInside(SceneObject node, string outer) => node.Parent is { } above && (above.Name == outer || IsInside(above, outer));

    /// <summary>No names remove all holes; names that nothing has leave them as they are.</summary>
    void Unmask(TutorialCommand c)
    {
        SceneObject[] found = [.. c.unmasks.Select(Find).OfType<SceneObject>()];
        if (c.unmasks.Length == 0)
            shutter.RemoveUnmaskAll();
        else if (found.Length > 0)
            shutter.SetUnmasks(found, isTouchable: c.flag, isFocused: !c.unfocus);
        shutter.SetUnmaskOffsets([.. c.offsets.Select(static offset => offset.Vector)]);
    }

    void ReportStep(int step)
    {
        CurrentStep = step;
        (report = Report(step, report)).Forget();
    }

    /// <summary>Sends the steps in their order, each until the server has it or the script has been stopped.</summary>
    async Task Report(int step, Task earlier)
    {
        await earlier;
        while (CurrentStep > 0 && !(await TutorialProxy.Instance.TutorialStep(step, Lifetime)).IsOk)
        {
            await Wait.Frame(Lifetime);
            await Wait.While(static () => ProxyBase.IsLeaving || DialogManager.Instance.IsShow, Lifetime);
            await Wait.Frame(Lifetime);
        }
    }

    /// <summary>The next scene reads the player's step, so it waits for the reports.</summary>
    bool TryLeave(string scene)
    {
        if (!report.IsCompleted)
            return false;
        Navigation.Go(scene).Forget();
        Next();
        return true;
    }

    void HoldFor(TutorialCommand c, bool blocks)
    {
        if (blocks)
            shutter.SetTapPlaneActive(true);
        if (c.time <= 0 || Time.RealNow < since + c.time)
            return;
        if (blocks)
            shutter.SetTapPlaneActive(false);
        Next();
    }

    void ShowMessage(TutorialCommand c)
    {
        if (c.message_key.Length == 0)
            shutter.HideMessage(MessageFade);
        else
            shutter.ShowMessage(TextManager.Instance.GetText(c.message_key[0]), c.position.Vector, c.size.Vector, MessageFade);
    }

    void ShowDialog(TutorialCommand c)
    {
        if (DialogManager.Instance.GetDialog(QVConstants.App.CommonDialog.DIALOG) is not { } dialog)
        {
            Next();
            return;
        }
        if (dialog.IsShow)
            return;
        var texts = c.message_key.Select(static key => TextManager.Instance.GetText(key)).ToArray();
        dialog.Show(
            texts[0],
            texts[1],
            [texts[2]],
            () =>
            {
                dialog.Hide();
                Next();
            }
        );
        shutter.SetTarget(dialog.Object, Vector2.Zero, 0, isFocused: false);
    }
}
