namespace Engine.Testing;

/// <summary>
/// The base of all tests that run an app without a window. The test moves the clock, an exception fails it at the end of the frame, and
/// unfinished work cannot make it hang. Tests are not <c>async</c>: they wait with <see cref="RunUntil(Task)"/>. A test that starts work and
/// does not wait for it begins with a frame: otherwise the test runner hears of the end of that work, and hangs if it comes while the test
/// ends.
/// </summary>
public abstract class AppTest : IAsyncLifetime, IDisposable
{
    static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(60);
    App app = null!;

    protected AppTest() => StartApp();

    protected RecordingRenderer Renderer { get; private set; } = null!;

    protected App App
    {
        get
        {
            app.Enter();
            return app;
        }
    }

    /// <summary>Ends the running app, if there is one, and starts a fresh one.</summary>
    protected void StartApp(IAudioOut? sound = null)
    {
        app?.Dispose();
        Renderer = new(1920, 1080);
        app = new(new(Renderer, new NoInput()) { Sound = sound }) { IsStrict = true, Random = new(1) };
    }

    protected void Frames(int count = 1, double seconds = 0.1)
    {
        for (int i = 0; i < count; i++)
            App.Frame(seconds);
    }

    /// <summary>Runs frames of this length until the condition holds, and fails if it never does.</summary>
    protected void RunUntil(Func<bool> isDone, double seconds = 0)
    {
        for (var limit = DateTime.UtcNow + LongestWait; !isDone(); App.Frame(seconds))
        {
            Assert.True(DateTime.UtcNow < limit, "What the test waits for does not happen");
            if (seconds == 0 || app.Jobs.Count > 0)
                app.Posts.WaitForPost(TimeSpan.FromMilliseconds(2));
        }
    }

    /// <summary>Runs frames without letting time pass until the task has ended, and throws its exception.</summary>
    protected void RunUntil(Task work)
    {
        RunUntil(() => work.IsCompleted);
        work.GetAwaiter().GetResult();
    }

    protected T RunUntil<T>(Task<T> work)
    {
        RunUntil((Task)work);
        return work.GetAwaiter().GetResult();
    }

    Task IAsyncLifetime.InitializeAsync()
    {
        SynchronizationContext.SetSynchronizationContext(new Relay(this));
        return Task.CompletedTask;
    }

    Task IAsyncLifetime.DisposeAsync() => Task.CompletedTask;

    public virtual void Dispose()
    {
        app.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// The test runner wraps this context in its own, and waits after the test until everything that was posted through it has run. A
    /// continuation after the last frame would make it wait for ever, so posts go to the frame and are reported as done at once.
    /// </summary>
    sealed class Relay(AppTest test) : SynchronizationContext
    {
        public override void Post(SendOrPostCallback call, object? state)
        {
            // The runner's callback is a lambda of its context, which has no other way to be found from here.
            var runner = call
                .Target?.GetType()
                .GetFields()
                .Select(field => field.GetValue(call.Target))
                .OfType<Xunit.Sdk.AsyncTestSyncContext>()
                .FirstOrDefault();
            runner?.OperationCompleted();
            test.app.Posts.Post(() =>
            {
                // The callback reports an end of its own, so report a start for it.
                runner?.OperationStarted();
                call(state);
            });
        }
    }
}
