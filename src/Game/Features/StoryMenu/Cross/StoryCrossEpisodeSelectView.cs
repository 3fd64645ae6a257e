/*
 * Draws the pair screen: two character slots with the pair's level between them, and the list of
 * the pair's episodes. Show fills everything from one model, and its task ends when both slots and
 * the background have loaded. Each slot remembers whether it is empty, which decides both its
 * picture and whether it counts as a first choice.
 */
namespace QV.Story;

/// <summary>The two slots, the pair's level between them, and the pair's episodes.</summary>
public sealed class StoryCrossEpisodeSelectView() : StoryEpisodeSelectView("StoryCrossSection")
{
    public sealed class Slot(string name) : SceneView, IFirstChoice
    {
        bool isEmpty;

        public readonly QVButton Select = new();

        readonly ImageLoader banner = Picture("Picture");

        protected override SceneObject Build()
        {
            var empty = Well(
                "Empty",
                Icon("Plus", "plus", Tone.Main).At(Center, 0, 27, 72, 72),
                Line("Hint", Text("STORY_CROSS_EMPTY_SLOT"), Face.Lead, Tone.Deep, TextAlign.Center).At(Center, 0, -45, 360, 48)
            );
            return StoryFrames.Framed(name, empty, banner.At(Fill, 9, 9)).With(Select);
        }

        bool IFirstChoice.IsFirstChoice => isEmpty;

        public Task Show(int characterId)
        {
            // An id of 0 or less stands for an empty slot, which has no picture to load and so is
            // finished at once.
            isEmpty = characterId <= 0;
            return isEmpty ? Task.CompletedTask : banner.LoadImage(AssetDataLoad.GetCrossSelectImagePath(characterId));
        }
    }

    public readonly Slot First = new("Slot1");
    public readonly Slot Second = new("Slot2");

    readonly Label level = Line("Level", "-", Face.Title, align: TextAlign.Right);

    protected override INode[] Side() =>
        [
            First.At(TopLeft, 0, 6, SideWidth, 219),
            StoryFrames.Figure(Text("STORY_CROSS_LEVEL_HEADING"), level).At(TopLeft, 48, 246, 456, 90),
            Second.At(TopLeft, 0, 357, SideWidth, 219),
        ];

    /// <summary>
    /// Hands back only the first character of the pair, or 0 when the screen has no transition
    /// info.
    /// </summary>
    public override StoryTransition.TransitionInfoBase GetBackTransitionInfo() =>
        new(CombinationCharacterId_1: TransitionInfo?.CombinationCharacterId_1 ?? 0);

    public Task Show(StoryCrossEpisodeModel model)
    {
        level.Text = model.HasPair ? $"{model.CombinationLv}" : "-";
        Episodes.WhenEmpty = model.EmptyNote;
        ShowEpisodes();
        return Task.WhenAll(
            First.Show(model.CharacterId_1),
            Second.Show(model.CharacterId_2),
            Place.LoadImage(StoryFrames.PlaceOf(StoryMaster.GetCrossSchoolId(model.CharacterId_1)))
        );

        // The function passes itself to the model as a callback, so that running it builds the
        // cells anew and replaces the list without loading the pictures again.
        void ShowEpisodes() => Episodes.Show(model.GetCrossEpisodeSelectCellDataList(ShowEpisodes));
    }
}
