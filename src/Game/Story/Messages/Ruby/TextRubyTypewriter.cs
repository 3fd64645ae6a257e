namespace QV.ADV;

/// <summary>Reveals the text of a label character by character.</summary>
public sealed class TextRubyTypewriter(Label richText)
{
    Tween? tween;
    Action? onComplete;

    public int GetCurrentLenght() => richText.CharacterCount;

    /// <summary>Sets a text of which nothing shows yet.</summary>
    public void SetPrepare(string text)
    {
        richText.Text = text;
        richText.MaxVisible = 0;
    }

    public void SetText(int count) => richText.MaxVisible = count;

    public void Clear()
    {
        tween?.Kill();
        SetPrepare("");
    }

    /// <summary>How many items show after each step: one more character, or a base text together with its reading.</summary>
    public List<int> Steps()
    {
        var items = richText.Layout.Items;
        List<int> steps = [];
        for (int end = items.Count; end > 0; )
        {
            if (IsSpace(end - 1))
            {
                end--;
                continue;
            }
            steps.Add(end);
            if (items[--end].Item.Style.Lift <= 0)
                continue;
            // An expanded pair is: space, base text, space, raised reading.
            while (end > 0 && (items[end - 1].Item.Style.Lift > 0 || IsSpace(end - 1)))
                end--;
            while (end > 0 && !IsSpace(end - 1))
                end--;
        }
        steps.Reverse();
        return steps;

        bool IsSpace(int index) => items[index].Item.Code == 0;
    }

    /// <summary>Reveals a text evenly over length times interval seconds.</summary>
    public void Play(string text, int lenght, float interval, Action? onComplete)
    {
        tween?.Kill();
        SetPrepare(text);
        this.onComplete = onComplete;
        int count = GetCurrentLenght();
        tween = Tweens
            .To(static () => 0, part => SetText((int)(part * count)), 1, lenght * interval, Ease.Linear, richText)
            .OnComplete(OnComplete)
            .Start();
    }

    public void Skip(bool withCallbacks)
    {
        tween?.Kill();
        SetText(int.MaxValue);
        if (withCallbacks)
            OnComplete();
    }

    public void Pause() => tween?.Pause();

    public void Resume() => tween?.Resume();

    void OnComplete()
    {
        var call = onComplete;
        tween = null;
        onComplete = null;
        call?.Invoke();
    }
}
