namespace Performances;

/// <summary>Shows small figures at fixed places of a screen. All play the same motion.</summary>
public sealed class UiCharacterPresenter : Component
{
    /// <summary>The place, size and direction of one figure.</summary>
    public sealed record CharacterSettings(string Name, Vector2 Position, float Scale, SkinDirection SkinDirection)
    {
        /// <summary>The last figure that was made for this place.</summary>
        public Character? Character { get; private set; }

        public Character InstantiateCharacter(Func<Character> original, SceneObject parent, CharacterSkeletonData skeletonData)
        {
            var character = original();
            var place = SceneObject.Flat(Name, character);
            parent.AddChild(place);
            place.Rect.AnchoredPosition = Position;
            place.Transform.LocalScale = new(Scale);
            character.Initialize(skeletonData, MenuName.Common, AnimationName.Idle, SkinDirection, blinks: true);
            return Character = character;
        }
    }

    readonly List<Character> characters = [];

    public required IReadOnlyList<CharacterSettings> Settings { get; init; }
    public Func<Character> OriginalCharacter { get; init; } = static () => new();
    public IReadOnlyList<Character> Characters => characters;

    /// <summary>Adds figures in the order of the places. Null leaves a place empty; figures without a place are left out.</summary>
    public void Initialize(IReadOnlyList<CharacterSkeletonData?> people)
    {
        foreach (var (settings, person) in Settings.Zip(people))
            if (person != null)
                characters.Add(settings.InstantiateCharacter(OriginalCharacter, Object, person));
    }

    /// <summary>Replaces the figures; an empty list changes nothing.</summary>
    public void ReloadAllCharacters(IReadOnlyList<CharacterSkeletonData?> people)
    {
        if (people.Count == 0)
            return;
        DeleteAllCharacters();
        Initialize(people);
    }

    public void DeleteAllCharacters()
    {
        foreach (var character in characters)
            character.Object.Destroy();
        characters.Clear();
    }

    public void CommonAnimation(AnimationName animation, bool loop) =>
        characters.ForEach(character => character.SetAnimation(MenuName.Common, $"{animation}", loop));

    public void PoseAnimation(PoseType pose, bool loop) => characters.ForEach(character => character.PoseAnimation(pose, loop));

    public void RandomPoseAnimation(bool loop) => characters.ForEach(character => character.RandomPoseAnimation(loop));

    public void IdleAnimation(bool loop) => characters.ForEach(character => character.IdleAnimation(loop));
}
