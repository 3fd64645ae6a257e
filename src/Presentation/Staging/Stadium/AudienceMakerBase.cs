/*
 * Populates seating areas with randomly drawn spectators. The base class divides an area into a
 * grid, picks distinct random cells and asks the subclass's MakeSpectator for a figure for each.
 * All figures are kept in spawnedObjects, which applies MaxCount across the areas together and
 * lets the component destroy them with itself. AudienceMakerForAB pauses between groups of areas
 * and reports through IsBusy, while AudienceMaker does everything in its start. Both read the
 * areas from the object's children in OnStarted, so these have to be there by then.
 */
namespace QV.Match;

/// <summary>Fills the seating areas below its object with random spectators. Each child is one area.</summary>
public abstract class AudienceMakerBase : Component
{
    readonly List<SceneObject> spawnedObjects = [];

    public required IReadOnlyList<Template?> Audiences { get; init; }

    /// <summary>The weights with which the templates are drawn.</summary>
    public IReadOnlyList<int> AudienceRatio { get; init; } = [];

    /// <summary>The fraction of an area's cells that get a spectator.</summary>
    public float GroupDensity { get; init; } = 0.5f;
    public int MaxCount { get; init; } = 5000;

    /// <summary>The size of a cell.</summary>
    public float XMinInterval { get; init; } = 0.8f;
    public float ZMinInterval { get; init; } = 1;
    public int Count => spawnedObjects.Count;

    protected bool IsFull => Count >= MaxCount;
    protected static Random Dice => App.Current.Random;

    /// <summary>Returns null to leave the cell empty.</summary>
    protected abstract SceneObject? MakeSpectator();

    protected void Fill(SceneObject area)
    {
        if (area.Get<BoxCollider>() is not { } box)
        {
            // An area without a box is a single seat at its own origin.
            Seat(area, Vector3.Zero);
            return;
        }
        // The casts round down: a width of 10 with an interval of 0.8 gives 12 columns, and the
        // rest stays unused.
        int columns = (int)(box.Size.X / XMinInterval);
        int rows = (int)(box.Size.Z / ZMinInterval);
        // The cap of 1 keeps wanted within the number of cells. With more, the loop below would
        // run out of free cells and not end.
        int wanted = (int)(Math.Min(GroupDensity, 1) * columns * rows);
        var corner = box.Center - box.Size / 2;
        var taken = new HashSet<(int, int)>();
        while (taken.Count < wanted && !IsFull)
        {
            int column = Dice.Next(columns);
            int row = Dice.Next(rows);
            // Add returns false for a cell drawn before, and the loop draws again. A cell for
            // which MakeSpectator returns null still counts as taken, so such cells lower the
            // number of spectators. The added 0.5 puts the seat in the middle of its cell.
            if (taken.Add((column, row)))
                Seat(area, new(corner.X + XMinInterval * (column + 0.5f), 0, corner.Z + ZMinInterval * (row + 0.5f)));
        }
    }

    void Seat(SceneObject area, Vector3 place)
    {
        if (IsFull || MakeSpectator() is not { } spectator)
            return;
        area.AddChild(spectator);
        var seat = area.Transform.ToWorld(place);
        // A seat exactly at the maker's own position has no direction to look in, so it gets only
        // a place.
        if (seat == Transform.Position)
            spectator.Transform.LocalPosition = place;
        else
            spectator.Transform.Look(seat, Transform.Position);
        spawnedObjects.Add(spectator);
    }

    /// <summary>
    /// Counts a random number down through the weights. With weights 3, 4 and 3, a draw of 5 fails
    /// the first test, becomes 2 and picks the second template. The result is null if the draw
    /// falls on a missing template or on a weight without one.
    /// </summary>
    protected Template? DrawByWeight()
    {
        int left = Dice.Next(AudienceRatio.Sum());
        for (int i = 0; i < Math.Min(AudienceRatio.Count, Audiences.Count); i++)
        {
            if (Audiences[i] == null)
                App.Current.Log.Error($"index out of range : {i}");
            else if (left >= 0 && left < AudienceRatio[i])
                return Audiences[i];
            // This also runs after a missing template. If the draw fell on it, left turns
            // negative, and the test for left >= 0 then rejects all later templates.
            left -= AudienceRatio[i];
        }
        return null;
    }

    protected override void OnDestroyed()
    {
        spawnedObjects.ForEach(static spectator => spectator.Destroy());
        spawnedObjects.Clear();
    }
}

/// <summary>Spreads the work over several frames. The spectators' own components choose colours and motions.</summary>
public sealed class AudienceMakerForAB : AudienceMakerBase, IBusy
{
    const int AreasInAFrame = 10;

    /// <summary>
    /// Starts as true, so that a caller who asks before the first area is filled does not take the
    /// work for finished.
    /// </summary>
    public bool IsBusy { get; private set; } = true;

    protected override void OnStarted() => Run(FillAll);

    async Task FillAll(CancellationToken token)
    {
        // The array keeps the loop independent of changes to the children during the awaits.
        foreach (var (index, area) in Object.Children.ToArray().Index())
        {
            Fill(area);
            if (IsFull)
                break;
            if ((index + 1) % AreasInAFrame == 0)
                await Wait.Frame(token);
        }
        IsBusy = false;
    }

    protected override SceneObject? MakeSpectator()
    {
        if (AudienceRatio.Count == 0)
        {
            App.Current.Log.Error("audienceRatio empty !!");
            return null;
        }
        // The fallback gives each template the same chance, whatever its weight. A null entry
        // leaves the cell empty.
        var fallback = Audiences[Dice.Next(Audiences.Count)];
        return (DrawByWeight() ?? fallback)?.Make();
    }
}

/// <summary>Fills all areas at once, and chooses the spectators' colours and motions itself. It can show the frame rate.</summary>
public sealed class AudienceMaker : AudienceMakerBase, IFrame
{
    int frames;
    /// <summary>
    /// Starting at 1 makes the first Frame write the label at once instead of after a second.
    /// </summary>
    float sinceCount = 1;

    public float HueRange { get; init; } = 0.5f;
    public float SaturationRange { get; init; } = 1.2f;
    public float ValueRange { get; init; } = 1.2f;

    /// <summary>If set, shows the frame rate and the number of spectators.</summary>
    public Label? DebugLabel { get; init; }

    protected override void OnStarted()
    {
        foreach (var area in Object.Children.ToArray())
            Fill(area);
    }

    protected override SceneObject? MakeSpectator()
    {
        // Without weights each template is equally likely. With weights, the first one replaces a
        // failed draw.
        var made = (AudienceRatio.Count > 0 ? DrawByWeight() ?? Audiences[0] : Audiences[Dice.Next(Audiences.Count)])?.Make();
        if (made?.Get<Spectator>() is not { } one)
            return made;
        static float Between(float least, float most) => float.Lerp(least, most, Dice.NextSingle());
        one.Hue = Between(0, HueRange);
        // A range of 1.2 gives factors from about 0.83 to 1.2, and a range of 1 always gives 1.
        one.Saturation = Between(1 / SaturationRange, SaturationRange);
        one.Value = Between(1 / ValueRange, ValueRange);
        // The cast needs the values of CrowdMotion to run from 0 without gaps.
        one.Motion = (CrowdMotion)Dice.Next(Enum.GetValues<CrowdMotion>().Length);
        one.Speed = Between(0.9f, 1.1f);
        return made;
    }

    public void Frame()
    {
        frames++;
        if ((sinceCount += Time.RealDelta) < 1)
            return;
        DebugLabel?.Text = $"<color=black><size=15><b>FPS: {frames:00.00},Count:{Count}</b></size></color>";
        frames = 0;
        sinceCount = 0;
    }
}
