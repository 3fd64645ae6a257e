/*
 * Makes R3 count frames and measure time by the app's clock instead of the system's. One frame
 * provider joins the app's animators, and its step moves the registered work items on. Two time
 * providers share it: the default one reads scaled time, the returned one real time. Their timers
 * are such work items too, so a callback runs inside a step and a timer stands still when no
 * frames run.
 */
using R3;

namespace Engine;

/// <summary>Connects observables to the game's frames and clock.</summary>
static class Observables
{
    /// <summary>Sets the defaults and returns the clock that ignores the time scale.</summary>
    public static TimeProvider Connect(App app)
    {
        var frames = new Frames(app);
        ObservableSystem.DefaultFrameProvider = frames;
        ObservableSystem.DefaultTimeProvider = new GameTime(frames, () => app.Clock.Now);
        ObservableSystem.RegisterUnhandledExceptionHandler(static fault =>
        {
            if (App.IsRunning)
                App.Current.Report(fault);
        });
        return new GameTime(frames, () => app.Clock.RealNow);
    }

    sealed class Frames : FrameProvider, IStep
    {
        readonly App app;
        readonly Registry<IFrameRunnerWorkItem> items = new();
        readonly Action<IFrameRunnerWorkItem> move;

        public Frames(App app)
        {
            this.app = app;
            move = item =>
            {
                // An item that returns false is finished. Removing it during the run is allowed,
                // as the registry only leaves a gap until the run ends.
                if (!item.MoveNext(app.Clock.Frame))
                    items.Remove(item);
            };
            app.Animators.Add(this);
        }

        public override long GetFrameCount() => app.Clock.Frame;

        public override void Register(IFrameRunnerWorkItem callback) => items.Add(callback);

        public void Step() => items.Run(move);
    }

    /// <summary>Timers that fire on the frame thread, by a clock that frames move.</summary>
    sealed class GameTime(FrameProvider frames, Func<double> now) : TimeProvider
    {
        static readonly DateTimeOffset Start = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override long GetTimestamp() => (long)(now() * TimeSpan.TicksPerSecond);

        public override DateTimeOffset GetUtcNow() => Start.AddSeconds(now());

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan due, TimeSpan period)
        {
            var timer = new Timer(frames, now, callback, state);
            timer.Change(due, period);
            return timer;
        }
    }

    sealed class Timer(FrameProvider frames, Func<double> now, TimerCallback callback, object? state) : ITimer, IFrameRunnerWorkItem
    {
        double next = double.PositiveInfinity;
        double period = double.PositiveInfinity;
        bool isListed;
        bool isOver;

        public bool Change(TimeSpan due, TimeSpan every)
        {
            if (isOver)
                return false;
            // A negative due time, such as Timeout.InfiniteTimeSpan, stops the timer. Zero does
            // not fire here but in a later step.
            next = due < TimeSpan.Zero ? double.PositiveInfinity : now() + due.TotalSeconds;
            period = every <= TimeSpan.Zero ? double.PositiveInfinity : every.TotalSeconds;
            // A listed timer must not be registered again, or it would be moved twice a frame.
            if (!isListed && double.IsFinite(next))
            {
                isListed = true;
                frames.Register(this);
            }
            return true;
        }

        public bool MoveNext(long frame)
        {
            while (!isOver && now() >= next)
            {
                // Moved on before the call, so that a Change made by the callback is kept. Missed
                // periods are caught up: with next 1.0, period 0.1 and now 1.25 it fires three
                // times, and next becomes 1.3. Without a period, next becomes infinite and the
                // loop ends.
                next += period;
                callback(state);
            }
            // False takes the timer off the list, and a later Change registers it again.
            return isListed = !isOver && double.IsFinite(next);
        }

        public void Dispose() => isOver = true;

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
