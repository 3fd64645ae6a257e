using R3;

namespace QV.League;

/// <summary>The texts of a refresh, by their keys.</summary>
/// <param name="TooEarly">Takes the seconds that are left.</param>
/// <param name="Question">Takes the seconds from one refresh to the next.</param>
public sealed record RefreshTexts(string Title, string TooEarly, string Understood, string Question, string Yes, string No);

/// <summary>Replaces the opponents or assists on offer by others, at most once in each interval.</summary>
public sealed class ListRefresh
{
    readonly RefreshButton button;
    readonly CountdownModel countdown;
    readonly string key;
    readonly int seconds;
    readonly RefreshTexts texts;

    /// <param name="key">The preference that keeps the time of the last refresh.</param>
    public ListRefresh(RefreshButton button, CountdownModel countdown, string key, int seconds, RefreshTexts texts)
    {
        this.button = button;
        this.countdown = countdown;
        this.key = key;
        this.seconds = seconds;
        this.texts = texts;
        countdown.EndCountDownObservable.Subscribe(_ => button.IsWaiting = false);
        StartCountdown();
    }

    int Left => RefreshInterval.RefreshRemainCount(seconds, key);

    void StartCountdown()
    {
        button.IsWaiting = true;
        countdown.SetCountdownTimer(Left);
    }

    /// <summary>Null when it is too early, the player declines or the call fails.</summary>
    public async Task<T?> Ask<T>(Func<Task<Answer<T>>> fetch, CancellationToken token)
        where T : class
    {
        string title = Text(texts.Title);
        if (Left is > 0 and var left)
        {
            await Dialogs.Tell(title, Text(texts.TooEarly, left), token, Text(texts.Understood));
            return null;
        }
        if (
            !await Dialogs.Confirm(title, Text(texts.Question, seconds), token, Text(texts.Yes), Text(texts.No))
            || await fetch() is not { IsOk: true } answer
        )
            return null;
        RefreshInterval.Start(key);
        StartCountdown();
        return answer.Value;
    }
}
