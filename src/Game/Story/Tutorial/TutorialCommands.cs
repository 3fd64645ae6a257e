using QV.Story;

namespace QV.ADV;

/// <summary>Asks a new player for the manager's name.</summary>
public sealed class TutorialUserNameCommand(TutorialUserNameModel model) : ScriptCommand("userName", model.UpdateUserName);

/// <summary>Shows or hides the story's menu, for a player who is in the tutorial.</summary>
public sealed class TutorialMenuActiveCommand(TutorialUserNameModel model) : ScriptCommand("menuActive", model.UpdateMenuActive);

/// <summary>With a value other than 0 this episode ends the prologue, whichever schools are left.</summary>
public sealed class TutorialSetFinishCommand() : ScriptCommand("tutorialSetFinish")
{
    public override async Task Execute(CommandData data, CancellationToken lifetime)
    {
        if (TutorialUserNameModel.IsPastTutorial)
            return;
        StoryDataController.Instance.IsTutorialFinishSkip = TutorialUserNameModel.ValueOf(data) != 0;
        await Wait.Frame(lifetime);
    }
}
