/*
 * Shows the character behind a card as an animated figure in the training costume. The card master
 * table turns a card id into a character, both for the asset path and for the figure, and Show and
 * Play drive the same controller.
 */
using Art.People;
using QV.Anim2D;

namespace QV.Match.Lobby;

/// <summary>The character of a card as a moving figure. He takes no taps.</summary>
public sealed class CaptainFigure(string name, float size) : SceneView
{
    const int Costume = (int)Clothes.Training;
    readonly Anim2DCharacterController figure = new(CanvasOrder.Figures);

    static int? CharacterOf(int cardId) => DatabaseManager.Instance.CardMasterTable.FindById(cardId)?.CharacterId;

    /// <summary>Empty for an unknown card.</summary>
    public static string PathOf(int cardId) =>
        CharacterOf(cardId) is { } character ? AssetDataLoad.FormatAnim2dPath(character, Costume) : "";

    protected override SceneObject Build()
    {
        figure.SetSize(size);
        return Group(name, figure.At(Fill)).With(new CanvasGroup { TakesHits = false });
    }

    public async Task Show(int cardId, string face)
    {
        // An unknown card ends here before the controller is touched, so the figure is left as it
        // was.
        if (CharacterOf(cardId) is not { } character)
            return;
        await figure.OnInitializedAsync(character, Costume);
        figure.OnFace(face);
    }

    public void Play(string motion) => figure.OnPlayAnimation(motion);
}
