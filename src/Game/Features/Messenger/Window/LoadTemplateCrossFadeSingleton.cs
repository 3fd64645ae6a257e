namespace QV.Home;

/// <summary>Where a cross-fade starts, counted from the window's middle, and what it grows into.</summary>
public sealed record SceneTransitionCrossFadeData(Vector2 StartPosition, Vector2 StartSize, Sprite StartSprite)
{
    public Vector2 StartImageEndSize { get; init; }
    public float EndImageAspectRatio { get; init; } = 1;
    public float EndImageEndMagnification { get; init; } = 1;
}

/// <summary>Covers the screen with a picture that grows out of a button, while something is put up behind it.</summary>
public sealed class LoadTemplateCrossFadeSingleton : Singleton<LoadTemplateCrossFadeSingleton>
{
    /// <summary>There is one cross-fade at a time.</summary>
    public bool IsRunning { get; private set; }

    public async Task LoadTemplate(
        SceneTransitionCrossFadeData data,
        float fadeInDuration,
        float fadeOutDuration,
        Func<Task> show,
        CancellationToken token
    )
    {
        IsRunning = true;
        var canvas = new StretchCrossFadeCanvas(data);
        canvas.Open().Keep();
        try
        {
            await canvas.SetImage().WaitAsync(token);
            await canvas.PlayStretch(fadeInDuration).Play(token);
            await show();
            await canvas.PlayFadeOut(fadeOutDuration).Play(token);
        }
        finally
        {
            IsRunning = false;
            canvas.Alive()?.Object.Destroy();
        }
    }
}
