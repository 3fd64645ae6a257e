using Type = QV.Tutorial.TutorialCommand.Type;

namespace QV.Tutorial;

/// <summary>
/// Plays tutorial and help scripts, which darken the screen, point at objects, show messages, wait for taps and open other scenes. Screens
/// continue a waiting script when the player has done what it asks.
/// </summary>
public sealed class TutorialManager(TouchShutter shutter) : Component, IFrame
{
    const float MessageFade = 0.3f;

    /// <summary>The function of each command; it returns true when the script has to wait for the next frame.</summary>
    readonly Dictionary<Type, Func<TutorialCommand, bool>> commands = [];
    readonly Dictionary<string, Action> actions = [];
    TutorialCommand[] source = [];
    string file = "";
    int index;
    bool isTapped;
    double since;
    TutorialArgs args = new();
    Task report = Task.CompletedTask;

    public int CurrentStep { get; set; }

    /// <summary>Called when a waiting command was completed.</summary>
    public Action? NextAction { get; set; }

    /// <summary>Called once when the script ends.</summary>
    public Action? EndTutorialAction { get; set; }

    /// <summary>Called once, after the end, if the player closed the script before it was over.</summary>
    public Action? LeaveAction { get; set; }
    public bool IsLoaded => index < source.Length;
    public bool IsPlaying => IsLoaded && shutter.IsDark;

    /// <summary>True while the script of a tutorial step runs, which leads a new player from screen to screen.</summary>
    public bool IsGuiding => IsLoaded && CurrentStep > 0 && UserProxy.IsTutorial;

    /// <summary>True while the player is asked whether to skip the tutorial.</summary>
    public bool IsAsking { get; private set; }

    /// <summary>True for the help of a screen, which can be closed at any time. The tutorial's steps can only be skipped together.</summary>
    public bool CanLeave => IsLoaded && file.StartsWith("help_", StringComparison.Ordinal);

    /// <summary>True while the back key does what the close mark does. Pages without a help close by themselves.</summary>
    public bool HasCloseMark => CanLeave || shutter.OffersSkip;
    public SceneObject? CurrentTarget => shutter.CurrentTarget;
    Type Current => source[index].Kind;

    /// <summary>The button that the last message of a script points at, if it can be tapped. Earlier messages only explain.</summary>
    QVButton? Invited =>
        IsLoaded && Current == Type.TapWait && source.Skip(index + 1).All(static c => c.Kind is Type.Close or Type.End)
            ? shutter.CurrentTarget.Alive()?.Get<QVButton>() is { CanReact: true, IsBtnEnabled: true } button
                ? button
                : null
            : null;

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
        commands[Type.TapWait] = _ => WaitForTap();
        commands[Type.TouchBlock] = c => HoldFor(c, blocks: true);
        commands[Type.Sleep] = c => HoldFor(c, blocks: false);
        Hold(Type.Dialog, ShowDialog);
        Hold(Type.Run, c => RunTutorial(c.file));
        Hold(Type.End, _ => End());
        Hold(Type.None, _ => Next());
        On(shutter.OnTapAsObservable, TapScreen);
        OnTap(shutter.LeaveButton, CloseMark);
    }

    void TapScreen()
    {
        if (!shutter.IsOverTarget(App.Current.Input.Position) || !TapTarget())
            Tapped();
    }

    void Tapped()
    {
        if (!IsLoaded || Current != Type.TapWait)
            return;
        App.Current.Input.Pointers.IgnoreRepeat();
        isTapped = true;
    }

    /// <summary>Ends the script and taps the button that its last message points at. False if the script goes on, or only explains.</summary>
    public bool TapTarget()
    {
        if (IsAsking || Invited is not { } button)
            return false;
        Tapped();
        // The script uncovers the screen before the button acts.
        Frame();
        button.Click();
        return true;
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

    /// <summary>The name of the script for a tutorial step.</summary>
    public static string ScriptOf(int step) => $"tutorial_{step:0000}";

    /// <summary>Runs the script of the current step, unless that script ran last.</summary>
    public void RunTutorial()
    {
        string name = ScriptOf(CurrentStep);
        if (file != name)
            RunTutorial(name);
    }

    /// <summary>Allows the script of the current step to run again.</summary>
    public void ClearStepFile() => file = "";

    void Go(int to)
    {
        index = to;
        isTapped = false;
        since = Time.RealNow;
    }

    /// <summary>Completes the script's current command.</summary>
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

    /// <summary>Uncovers the screen. The script keeps its place and can darken the screen again.</summary>
    public void Close()
    {
        shutter.Close();
        actions.Clear();
    }

    /// <summary>Cancels the script, because the player was sent to another screen.</summary>
    public void Stop()
    {
        Close();
        source = [];
        file = "";
        CurrentStep = 0;
        EndTutorialAction = null;
        LeaveAction = null;
    }

    /// <summary>Cancels the help of a screen that the player has left. The scripts of tutorial steps continue in the next screen.</summary>
    public void StopHelp()
    {
        if (CanLeave)
            Stop();
    }

    /// <summary>Closes the help of a screen at the player's wish.</summary>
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

    /// <summary>
    /// The button that closes a script: it closes help and pages; beside a message of the tutorial it asks whether to skip all steps.
    /// </summary>
    public async Task CloseMark()
    {
        if (CanLeave)
            Leave();
        else if (shutter.ShowsPictures)
            shutter.ClosePictures();
        else
            await AskToSkip();
    }

    /// <summary>Asks whether to skip the tutorial. If so, the server grants its rewards, and the title opens home.</summary>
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
            if (!skips || !await TrySkip(Lifetime))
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

    /// <summary>Returns true if the server has skipped the tutorial, which it may have done although its answer does not read.</summary>
    public static async Task<bool> TrySkip(CancellationToken token)
    {
        if ((await TutorialProxy.Instance.TutorialAllSkip(token)).IsOk)
            return true;
        if (UserProxy.IsTutorial)
            return false;
        // The message about the unreadable answer stays until the player closes it. A dialog of the screen may lie below it.
        await Wait.While(static () => DialogManager.Instance.GetDialog("ErrorDialog") is { IsShow: true }, token);
        return true;
    }

    void End()
    {
        shutter.Close();
        source = [];
        var end = EndTutorialAction;
        EndTutorialAction = null;
        end?.Invoke();
    }

    /// <summary>Lets scripts call an action by name. An empty name removes all actions.</summary>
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

    /// <summary>Finds an object by its name, or by "Outer/Inner" where several have the same name.</summary>
    static SceneObject? Find(string name) =>
        name.Split('/') switch
        {
            [""] => null,
            [var outer, var inner] => App.Current.Scenes.All().FirstOrDefault(node => node.Name == inner && IsInside(node, outer)),
            _ => App.Current.Scenes.FindObject(name),
        };

    static bool IsInside(SceneObject node, string outer) => node.Parent is { } above && (above.Name == outer || IsInside(above, outer));

    /// <summary>Without names all holes are removed. If no name is found, the holes stay as they are.</summary>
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

    /// <summary>Sends the steps in order. Each is repeated until the server has accepted it or the script was cancelled.</summary>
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

    /// <summary>Opens the next scene, but only when the reports have ended, because that scene reads the player's step.</summary>
    bool TryLeave(string scene)
    {
        if (!report.IsCompleted)
            return false;
        Navigation.Go(scene).Forget();
        Next();
        return true;
    }

    /// <summary>
    /// Returns true until the player has tapped. The tap plane stays until the next command runs, so that a hasty second tap does not reach
    /// the screen.
    /// </summary>
    bool WaitForTap()
    {
        shutter.SetTapPlaneActive(!isTapped);
        if (!isTapped)
        {
            shutter.IsInviting = Invited != null;
            return true;
        }
        Next();
        return false;
    }

    /// <summary>
    /// Returns true until the time is over. The next command runs in the same frame, so that the player can touch nothing in between.
    /// </summary>
    bool HoldFor(TutorialCommand c, bool blocks)
    {
        if (blocks)
            shutter.SetTapPlaneActive(true);
        if (c.time <= 0 || Time.RealNow < since + c.time)
            return true;
        if (blocks)
            shutter.SetTapPlaneActive(false);
        Next();
        return false;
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
