using QV.Anim2D;
using QV.Sound;

namespace QV.Gallery;

/// <summary>The guide at the right of a gallery page. She says a line when the page opens and another at each tap.</summary>
public sealed class GalleryGuide : SceneView
{
    public const int CharacterId = QVConstants.Anim2D.CHINAMI;
    readonly Anim2DCharacterController figure = new() { LooksAtPointer = true };
    readonly CharaSpeechDialogView serifView = new();

    protected override SceneObject Build() =>
        Group(
            "Guide",
            figure.At(BottomRight, -30, 258, 600, 480),
            Group("Front", serifView.At(BottomRight, -30, 24, 600, 174)).With(new Canvas { Order = 2 })
        );

    /// <summary>Ends when her figure is shown, or the first character's if hers cannot be loaded.</summary>
    public async Task ShowAnim2D(VoiceDataReader lines, ISoundPlayer soundPlayer)
    {
        await figure.ShowOrFirst(CharacterId, 1);
        Lifetime.ThrowIfCancellationRequested();
        figure.SetLipSyncParameter(true);
        var line = lines.GetRandomValue();
        serifView.Object.IsActive = line != null;
        if (line == null)
            return;
        Say(line, soundPlayer);
        OnTap(figure.OnPointerDownAsObservable(), _ => Say(line = lines.GetRandomValue()!, soundPlayer));
        OnTap(serifView.VoiceButton, () => Say(line, soundPlayer));
    }

    void Say(CharacterVoiceMaster line, ISoundPlayer soundPlayer)
    {
        serifView.SetOrlin(line.VoiceWords);
        soundPlayer.StopVoice();
        soundPlayer.PlayVoiceByCharacterVoiceMaster(line);
        figure.Act(line);
    }
}
