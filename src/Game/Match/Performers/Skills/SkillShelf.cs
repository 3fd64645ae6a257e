using QV.Match.Skill;

namespace QV.Match;

/// <summary>Skill badges in lines from the top left. Skills for which there is no room are left out.</summary>
public sealed class SkillShelf(int columns, int lines) : SceneView
{
    const float Interval = 0.02f;
    static readonly Vector2 Pitch = MatchSkillView.Size + new Vector2(6, 9);
    readonly List<MatchSkillView> badges = [];

    /// <summary>Begins with the lowest line.</summary>
    public bool FillsUpwards { get; init; }
    public int Count => badges.Count;

    protected override SceneObject Build() => Sized("Skills", Pitch * new Vector2(columns, lines));

    /// <summary>Replaces the badges. Ends when the new ones have arrived.</summary>
    /// <param name="members">Those whose gains a badge sums up.</param>
    public Task Show(IEnumerable<SkillActivation> skills, IReadOnlyList<BasePlayerData> members)
    {
        Close().Forget();
        foreach (var skill in skills.Take(columns * lines))
        {
            var badge = new MatchSkillView();
            var at = Pitch * new Vector2(Count % columns, Count / columns);
            Object.AddChild(badge.At(FillsUpwards ? BottomLeft : TopLeft, at.X, at.Y, MatchSkillView.Size.X, MatchSkillView.Size.Y));
            badge.InitializeSkillView(skill, members);
            badges.Add(badge);
        }
        return Task.WhenAll(badges.Select(Enter));
    }

    async Task Enter(MatchSkillView badge, int place)
    {
        await Wait.Seconds(place * Interval, badge.Lifetime);
        await badge.Begin();
    }

    public Task Close()
    {
        var leaving = Task.WhenAll(badges.Select(Leave));
        badges.Clear();
        return leaving;
    }

    static async Task Leave(MatchSkillView badge)
    {
        await badge.End();
        badge.Object.Destroy();
    }
}
