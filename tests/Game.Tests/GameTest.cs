namespace Game.Tests;

/// <summary>A run of the game without a window, whose clock the test moves. Faults stop the test at the end of their frame.</summary>
public abstract class GameTest : IDisposable
{
    protected readonly App App = new(new(new RecordingRenderer(1920, 1080), new NoInput())) { IsStrict = true, Random = new(1) };

    protected void Frames(int count = 1, double seconds = 0.1)
    {
        for (int i = 0; i < count; i++)
            App.Frame(seconds);
    }

    public void Dispose()
    {
        App.Dispose();
        GC.SuppressFinalize(this);
    }
}
