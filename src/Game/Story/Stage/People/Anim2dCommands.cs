/*
 * Ties script keywords to the methods that carry them out: each class hands a keyword and one
 * method of its model to its base class and adds nothing of its own. The work is therefore in the
 * models, and several keywords may lead to the same method. Characters go through
 * Anim2dCharacterModel, zooms through ZoomModel and the render order through
 * AdvAnim2DRenderOrderModel. Class names and keywords often differ, so look a command up by its
 * string.
 */
namespace QV.ADV;

public sealed class anim2dCharacter(Anim2dCharacterModel model) : StageCommand("anim2dCharacter", model.CreateA2DCharacter);

/// <summary>
/// Shares Update with anim2dScale, anim2dAnimation, anim2dLookAt and anim2dUpdate, so a change to
/// that method reaches all five keywords.
/// </summary>
public sealed class Anim2dPosition(Anim2dCharacterModel model) : StageCommand("anim2dPosition", model.Update);

public sealed class Anim2dScale(Anim2dCharacterModel model) : StageCommand("anim2dScale", model.Update);

public sealed class Anim2dAnimation(Anim2dCharacterModel model) : StageCommand("anim2dAnimation", model.Update);

public sealed class A2DFaceExpression(Anim2dCharacterModel model) : StageCommand("anim2dFace", model.UpdateFace);

public sealed class A2DEyeBlinkCommand(Anim2dCharacterModel model) : ScriptCommand("anim2dEyeBlink", model.UpdateEyeBlinkControlle);

public sealed class A2DLookAtCommand(Anim2dCharacterModel model) : StageCommand("anim2dLookAt", model.Update);

public sealed class Anim2dUpdateCommand(Anim2dCharacterModel model) : StageCommand("anim2dUpdate", model.Update);

/// <summary>
/// Easily confused with anim2dIsLipSync and anim2dLipSyncValue, which lead to UpdateSetLipSync and
/// UpdateLipSyncValue instead.
/// </summary>
public sealed class Anim2DAutoMouthCommand(Anim2dCharacterModel model) : ScriptCommand("anim2dAutoLipSync", model.UpdateAutoMouthInput);

public sealed class Anim2DSpeaker(Anim2dCharacterModel model) : ScriptCommand("anim2dSpeaker", model.UpdateSpeaker);

public sealed class Anim2DShakeCommand(Anim2dCharacterModel model) : ScriptCommand("anim2dShake", model.ShakePlay);

/// <summary>
/// Anim2dCharacterPresenter finds a shake to stop by its shake id, not by the character's id.
/// </summary>
public sealed class Anim2DShakeStopCommand(Anim2dCharacterModel model) : ScriptCommand("anim2dShakeStop", model.ShakeStop);

public sealed class Anim2dFadeIn(Anim2dCharacterModel model) : StageCommand("anim2dFadeIn", model.UpdateFadeIn);

public sealed class Anim2dFadeOut(Anim2dCharacterModel model) : StageCommand("anim2dFadeOut", model.UpdateFadeOut);

public sealed class Anim2dMaskCommand(Anim2dCharacterModel model) : ScriptCommand("anim2dMask", model.UpdateMask);

/// <summary>
/// In Anim2dCharacterPresenter an offset counts back from the front: among three characters, offset
/// 0 gives sorting order 3 and offset 1 gives 2.
/// </summary>
public sealed class Anim2dOrderCommand(Anim2dCharacterModel model) : ScriptCommand("Anim2dOrder", model.UpdateOrder);

public sealed class Anim2dUnLoadCommand(Anim2dCharacterModel model) : ScriptCommand("Anim2dUnLoad", model.UpdateUnLoad);

public sealed class Anim2dMobCharacter(Anim2dCharacterModel model) : StageCommand("anim2dMobCharacter", model.CreateMobA2DCharacter);

public sealed class Anim2dCheekCommand(Anim2dCharacterModel model) : ScriptCommand("anim2dCheek", model.UpdateCheek);

public sealed class Anim2dSunglassCommand(Anim2dCharacterModel model) : ScriptCommand("anim2dSunglass", model.UpdateSunglass);

public sealed class A2DIsLipSyncCommand(Anim2dCharacterModel model) : ScriptCommand("anim2dIsLipSync", model.UpdateSetLipSync);

public sealed class Anim2DSetActiveCommand(Anim2dCharacterModel model) : ScriptCommand("anim2dSetActive", model.UpdateSetActive);

public sealed class Anim2dKatyushaCommand(Anim2dCharacterModel model) : ScriptCommand("anim2dKatyusha", model.UpdateKatyusha);

public sealed class Anim2DLipSyncValueCommand(Anim2dCharacterModel model) : ScriptCommand("anim2dLipSyncValue", model.UpdateLipSyncValue);

public sealed class Anim2dGlassesCommand(Anim2dCharacterModel model) : ScriptCommand("anim2dGlasses", model.UpdateGlasses);

/// <summary>
/// Anim2dCharacterPresenter unloads an asset only when no character holds it, so a figure still on
/// the stage keeps its asset.
/// </summary>
public sealed class Anim2dAssetBundleUnLoadCommand(Anim2dCharacterModel model)
    : ScriptCommand("Anim2dAssetUnload", model.UpdateAssetBundleUnLoad);

/// <summary>
/// Must share its ZoomModel with anim2dZoomOut, which relies on the ID and Scale stored here.
/// </summary>
public sealed class Anim2dZoomCommand(ZoomModel model) : StageCommand("anim2dZoomIn", model.UpdateZoomIn);

public sealed class Anim2dZoomOutCommand(ZoomModel model) : StageCommand("anim2dZoomOut", model.UpdateZoomOut);

public sealed class AdvAnim2DRenderOrderCommand(AdvAnim2DRenderOrderModel model) : ScriptCommand("renderOrder", model.UpdateOrder);

public sealed class AdvAnim2DRenderOrderResetCommand(AdvAnim2DRenderOrderModel model)
    : ScriptCommand("renderOrderReset", model.UpdateOrderReset);
