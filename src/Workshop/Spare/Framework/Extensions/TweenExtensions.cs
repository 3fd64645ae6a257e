using R3;

namespace QV.Extensions;

public static class TweenExtensions
{
    /// <summary>Fires the motion once when it is complete. Disposing the subscription before that stops the motion.</summary>
    public static Observable<Tween> OnCompleteAsObservable(this Tween tween) =>
        Observable.Create<Tween>(observer =>
        {
            tween.OnComplete(() =>
            {
                observer.OnNext(tween);
                observer.OnCompleted();
            });
            return Disposable.Create(() => tween.KillSafe());
        });
}
