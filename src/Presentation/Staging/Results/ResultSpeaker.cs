using QV.Sound;

namespace QV.Anim2D;

/// <summary>A character at the lower edge of a result, who speaks one line.</summary>
/// <param name="order">The order of the figure's canvas. The text lies one above.</param>
public sealed class ResultSpeaker(int order) : SceneView
{
    const int TrainingClothes = 1;

    readonly Anim2DCharacterController figure = new(order);
    readonly Label words = Label("Words", "", Face.Body, align: TextAlign.Center, fit: TextFit.Shrink);
    SceneObject sheet = null!;

    protected override SceneObject Build()
    {
        figure.SetSize(1.05f);
        sheet = Panel("Speech", words.At(Fill, 12, 12)).With(new Canvas { Order = order + 1, TakesHits = false });
        sheet.IsActive = false;
        return Group("Speaker", figure.At(Top, 0, 0, 1, 1), sheet.At(Top, 0, 470, h: 126));
    }

    public Task Load(int characterId) => figure.ShowOrFirst(characterId, TrainingClothes);

    /// <summary>Speaks the line; null is silence.</summary>
    /// <param name="face">For lines of a match, whose own face belongs to a 3D head.</param>
    public void Say(CharacterVoiceMaster? line, ISoundPlayer? sound, string? face = null)
    {
        if (line == null)
            return;
        words.Text = line.VoiceWords;
        sheet.IsActive = true;
        Enter.In(sheet).Play(Lifetime).Forget();
        figure.OnFace(face ?? line.PlayFacial);
        figure.OnPlayAnimation(line.PlayMotion);
        // Not before, because another character may still speak.
        figure.SetLipSyncParameter(isPlayer: true);
        sound?.PlayVoiceByCharacterVoiceMaster(line);
    }

    /// <summary>Stops the lips, because another character speaks.</summary>
    public void StopLips() => figure.SetLipSyncParameter(isPlayer: false);
}
