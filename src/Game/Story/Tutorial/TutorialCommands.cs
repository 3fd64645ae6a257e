namespace QV.ADV;

/// <summary>Marks where the prologue asks for the manager's name. It asks nothing yet: the school selection does.</summary>
public sealed class TutorialUserNameCommand() : ScriptCommand("userName");

/// <summary>Shows or hides the story's menu, for a player who is in the tutorial.</summary>
public sealed class TutorialMenuActiveCommand(MenuViewer menu)
    : ScriptCommand(
        "menuActive",
        data =>
        {
            if (ProxyBase.User == null || UserProxy.IsTutorial)
                menu.Object.IsActive = data.HasValue() && (int)data.GetValue() > 0;
        }
    );
