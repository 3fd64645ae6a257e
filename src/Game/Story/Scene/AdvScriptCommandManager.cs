/*
 * Sets up everything that a script's commands act on and registers the commands under this
 * manager. The constructor does all the work: it makes the message controller, registers the
 * groups for messages, flow and tutorial, lets the stage and the overlays add theirs, and then
 * resets the shared voice and ruby state. Commands of one group share a model, through which one
 * command's change reaches the others and the view.
 */
using QV.Sound;
using QV.Story;

namespace QV.ADV;

/// <summary>The commands of the story scene, with fresh models for one script. The stage and the overlays register their own.</summary>
public sealed class AdvScriptCommandManager : ScriptCommandManager
{
    public AdvScriptCommandManager(
        AdvSceneView view,
        ICommandController cursor,
        ScriptFaults faults,
        ISoundPlayer soundPlayer,
        AdvStoryEnding ending,
        AdvUIActionPresenter actions
    )
    {
        var state = StoryDataController.Instance;
        bool isVoiced = state.IsVoiced;
        // Has to come first, because the message commands and the stage are both given this
        // controller.
        Messages = new(isVoiced ? new TextAreaVoiceEnableTerminalConditioner() : new TextAreaVoiceDisableTerminalConditioner());

        RegisterMessages(view);
        RegisterFlow(view, cursor, faults);
        RegisterTutorial(ending, actions);
        // Without voice the stage gets an empty cue sheet name, whatever the selection holds.
        string voices = isVoiced ? state.VoicesOfSelection : "";
        view.Stage.Register(this, soundPlayer, Messages, voices, view.TextAreas.DefaultTextAreaItemPresenter.SetNextAction);
        view.Overlays.Register(this);

        // Clears the cue and the auto mode that an earlier script may have left in the shared
        // scene controller.
        AdvSceneController.Instance!.Reset();
        TextRubyUtility.EndMessage();
        state.LocalVoiceJudgeValue = 1;
    }

    public TextAreaController Messages { get; }

    void RegisterTutorial(AdvStoryEnding ending, AdvUIActionPresenter actions)
    {
        // The presenter and two of the commands use this same model, which is how the commands
        // reach the menu's actions.
        var model = new TutorialUserNameModel();
        // The presenter is added to the object of the actions and initialized before a command can
        // use the model.
        actions.Object.Add(new AdvTutorialPresenter()).Initialize(model, actions);
        Register(
            new NextSceneCommand(ending),
            new TutorialUserNameCommand(model),
            new TutorialMenuActiveCommand(model),
            new TutorialSetFinishCommand()
        );
    }

    void RegisterMessages(AdvSceneView view)
    {
        // The windows are initialized with the same model that the commands change; a second
        // instance would leave the view untouched.
        var windows = new TextAreaModel(Messages);
        view.TextAreas.Initialize(windows, view.Stage);
        Register(
            new TextCommand(windows),
            new NameCommand(windows),
            new NameBackgroundCommand(windows),
            new TextIntervalCommand(),
            new TextAreaCommand(windows),
            new TextAreaFocusCommand(windows),
            new TextAreaClearCommand(windows),
            new TextAreaShowCommand(windows),
            new TextAreaHideCommand(windows),
            new TextAreaTelopCommand(windows),
            new TextAutoIntervalCommand(),
            new RubyTextCommand(new()),
            new PassChatNameCommand()
        );
    }

    void RegisterFlow(AdvSceneView view, ICommandController cursor, ScriptFaults faults)
    {
        // Selections, subroutines and goto all get the one cursor, so that a jump by any of them
        // moves the same place in the script.
        var selection = new SelectionModel(cursor);
        // Gets this manager as well as the cursor and the fault list, so it must be made for this
        // script and not be reused.
        var subroutines = new SubRoutineModel(this, cursor, faults);
        view.Selection.Initialize(selection);
        Register(
            new WaitCommand(),
            new WaitInputCommand(),
            new GotoLabelCommand(),
            new GotoCommand(cursor),
            new SelectionCommand(selection),
            new SelectionStartCommand(selection),
            new SelectionEndCommand(selection),
            new LogOnCommand(),
            new LogOffCommand(),
            new SubRoutineCommand(subroutines),
            new SubRoutineStartCommand(subroutines),
            new SubRoutineEndCommand(),
            new SleepOnCommand(),
            new SleepOffCommand()
        );
    }
}
