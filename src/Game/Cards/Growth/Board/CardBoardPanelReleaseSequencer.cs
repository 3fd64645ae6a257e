/*
 * Drives the figure, the sounds and the effects of a release in one asynchronous run. Play starts
 * loading the awakening pictures, waits until the figure is idle, and then takes the panels one by
 * one: draw the line, walk, report the arrival, show the effect. Awaken halts that loop with a
 * full performance until the player taps. Waits and loads are bound to the component's Lifetime,
 * so ending it cancels the run.
 */
using Performances;
using QV.Common;
using QV.Sound;
using Tarnwick;
using static QV.QVConstants.App.CardBoard;

namespace QV.Card.CardBoard;

/// <summary>
/// Shows how a chain of panels opens that the server has released: the figure goes to each, then the panel's effect or the
/// awakening plays.
/// </summary>
public sealed class CardBoardPanelReleaseSequencer(
    CardBoardView view,
    CardBoardModel model,
    SceneAssetManager assetManager,
    ISoundPlayer soundPlayer
) : Component
{
    const float LineDrawDuration = 0.7f;
    const string Sheet = PanelStatusMessagePerformer.CUE_SHEET_NAME_SPECIAL_TRAINING_BOARD;

    readonly CardBoardVoiceDataReader voices = new(model.CardMaster.CharacterId);

    CardBoardSdCharacterView Figure => view.SdCharacter;

    /// <summary>
    /// Needs at least one panel, because a single-panel chain is judged by the icon of the first.
    /// </summary>
    public static bool IsGreatSuccess(IReadOnlyList<CardBoardPanelView> panelViews) =>
        panelViews.Count > 1 || panelViews[0].PanelData.IconType is IconType.SkillGet or IconType.Awakening;

    /// <param name="panelViews">The nearest comes first.</param>
    /// <param name="onReleased">Called when the figure has reached a panel.</param>
    public async Task Play(IReadOnlyList<CardBoardPanelView> panelViews, Action<CardBoardPanelView> onReleased)
    {
        // The large pictures are painted while the figure is on its way.
        var awakenings = panelViews
            .Where(static panel => panel.PanelData.Has(EffectType.Awakening))
            .ToDictionary(static panel => panel, LoadPictures);
        // The figure may still be walking from an earlier selection, and the line must start from
        // the panel on which it comes to rest.
        await Wait.While(() => Figure.IsMoving.CurrentValue, Lifetime);
        await Figure.PlayAnimationLineCarPre();
        // Holds the words already spoken in this run; Add returns false for a repeated line, which
        // is then not played.
        var said = new HashSet<string>();
        foreach (var target in panelViews)
        {
            soundPlayer.PlaySe(Sheet, $"{Sheet}_Line");
            // The line belongs to the panel that the figure is leaving, so it is started before
            // the move. Both take LineDrawDuration, so the chalk keeps pace with the figure.
            Figure.StandPanel.PlayDrawWhiteLineAnimation(target, LineDrawDuration);
            Figure.Move([target], LineDrawDuration);
            await Wait.While(() => Figure.IsMoving.CurrentValue, Lifetime);
            onReleased(target);
            // An awakening is awaited to its end, together with any pictures still loading. The
            // effect of an ordinary panel is only started, and the figure goes on to the next
            // panel at once.
            if (awakenings.TryGetValue(target, out var pictures))
                await Awaken(await pictures);
            else
            {
                soundPlayer.PlaySe(Sheet, $"{Sheet}_Release");
                // The panels follow each other faster than he speaks, and often have the same line, so he would stutter.
                if (voices.GetReleasePanelVoice(target.PanelData.IconType) is { } line && said.Add(line.VoiceWords))
                    soundPlayer.PlayVoiceByCharacterVoiceMaster(line);
                Figure.PlayReleasePanelEffect(target.PanelData.IconType);
            }
        }
        await Figure.PlayAnimationLineCarEnd();
        await Figure.PlayAnimationSuccess(IsGreatSuccess(panelViews));
    }

    sealed record Pictures(Sprite[] Items, Sprite? Before, Sprite? After);

    async Task<Pictures> LoadPictures(CardBoardPanelView panel)
    {
        // Both card pictures are requested before the first await, so that they load alongside the
        // item icons and not after them.
        Task<Sprite?> before = Load(AssetDataLoad.GetCardStillAImagePath(model.CardMaster.GetResourceName(0)));
        Task<Sprite?> after = Load(AssetDataLoad.GetCardStillAImagePath(model.CardMaster.GetResourceName(1)));
        var items = await Task.WhenAll(
            panel.PanelData.ConsumeItems.Select(static item => AssetDataLoad.GetItemIconPath(item.ItemId)).Distinct().Select(Load)
        );
        // Icons that failed to load are dropped, so there may be fewer than the panel has items,
        // while the card pictures may be null.
        return new([.. items.OfType<Sprite>()], await before, await after);
    }

    /// <summary>The card is awakened already, so the performance goes on without a picture that cannot be loaded.</summary>
    async Task<Sprite?> Load(string path)
    {
        // Cancellation is let through, so that it ends the whole run instead of passing for a
        // missing picture.
        try
        {
            return await assetManager.LoadImmediatelyAsync<Sprite>(path, Lifetime);
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            App.Current.Log.WarnOnce($"The picture '{path}' cannot be loaded: {fault.Message}");
            return null;
        }
    }

    async Task Awaken(Pictures pictures)
    {
        var performer = new SpecialTrainingEvolutionPerformer();
        var prompt = Shout("TapPrompt", Text("CARD_BOARD_TAP_SCREEN"), Face.Number);
        var tapScreenAnimation = new TapScreenAnimation { Target = prompt.At(Edge.Bottom, 0, 27).Object };
        view.AwakeningEffectRoot.ReplaceChildren([performer, Placement.Group("Prompt", prompt).With(tapScreenAnimation)]);
        tapScreenAnimation.SetIsVisible(false, isUsingFadeAnimation: false);
        // SetFps hands back a rate that the finally block sets again, so the in-game rate lasts
        // only for the performance.
        int fps = ScreenController.SetFps((int)ScreenController.InGameFps);
        try
        {
            // There may be no line for this card; the performer then gets empty strings and still
            // runs.
            var line = voices.GetAwakenVoice(model.CardMaster.Id);
            performer.InitializeVoice(
                soundPlayer,
                line?.FileName ?? "",
                line?.CueName ?? "",
                line?.CueSelecta ?? "",
                line?.CueSelectaName ?? ""
            );
            performer.Initialize(
                SchoolNames.Of(model.CharacterMaster.SchoolId),
                pictures.Items,
                line?.VoiceWords ?? "",
                pictures.Before,
                pictures.After
            );
            await performer.Run();
            // The card image is changed without waiting for it, so the tap prompt appears as soon
            // as the performance is over.
            view.OnAwakeCardImage(model).Forget();
            tapScreenAnimation.SetIsVisible(true, isUsingFadeAnimation: true);
            // Escape counts as a tap, so the performance can also be left by keyboard.
            await Wait.Until(static () => App.Current.Input.PointerWentDown || App.Current.Input.WentDown(Key.Escape), Lifetime);
            tapScreenAnimation.SetIsVisible(false, isUsingFadeAnimation: false);
            await performer.End();
        }
        finally
        {
            // Runs after a cancelled wait or a failed performance too, so that neither the frame
            // rate nor the performer's objects stay behind.
            ScreenController.SetFps(fps);
            view.AwakeningEffectRoot.Alive()?.DestroyChildObject();
        }
    }
}
