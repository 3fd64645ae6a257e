namespace QV.ADV;

// A shake goes on by itself: none of these commands holds the script.

public sealed class ShakeCommand(ShakeModel model) : ScriptCommand("shake", data => model.Play(data));

public sealed class ShakeStopCommand(ShakeModel model) : ScriptCommand("shakeStop", model.Stop);

public sealed class Tw2DShakeCommand(TwShakeModel model, GraphicObjectModel pictures)
    : ScriptCommand("2dShake", data => model.Play(data, pictures.GetSpriteModel(data.RequiredId)?.Presenter?.Object));

public sealed class Tw2DShakeStopCommand(TwShakeModel model) : ScriptCommand("2dShakeStop", model.Stop);

/// <summary>Trembles a tagged object. Stories do not register it.</summary>
public sealed class TwShakeCommand(TwShakeModel model) : ScriptCommand("twShake", data => model.Play(data));
