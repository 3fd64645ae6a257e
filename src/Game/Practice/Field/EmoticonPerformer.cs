namespace Performances.Drills;

/// <summary>
/// Shows the signs that a player's motions call for. An event with a name shows its sign, or hides the one that is up; an
/// empty event hides it, and so does the next motion.
/// </summary>
public sealed class EmoticonPerformer(Player player) : PerformerBase, ILateFrame
{
    const float Size = 1.4f;

    readonly SkeletonPicture sign = Make("Emoticon", new SkeletonPicture { TakesHits = false });
    SkeletonEvent? last;
    SkeletonEntry? cause;

    public bool IsActive => sign.Part != null;

    protected override void OnCreated()
    {
        player.GetBalloonPosition().Object.AddChild(sign);
        On(player.OnSkeletonEmoticonEvent(), Hear);
    }

    void Hear(SkeletonEvent what)
    {
        EndWithMotion();
        // A loop tells the same event in each pass.
        if (ReferenceEquals(what, last))
            return;
        last = what;
        OnEvent(what.Text);
    }

    public void OnEvent(string triggerName)
    {
        if (IsActive || triggerName == "")
            End();
        else
            Begin(triggerName);
    }

    public void Begin(string triggerName)
    {
        var figure = player.GetSkeletonAnimation();
        cause = figure.Playing();
        sign.Part = figure.Source.Skin.Find("sign." + triggerName);
        if (sign.Part == null)
            App.Current.Log.WarnOnce($"There is no emoticon '{triggerName}'");
        sign.Transform.LocalScale = new(.2f * Size);
        KillSequence();
        MainSequence = sign.ScaleTo(Size, .3f, Ease.OutBack).Start();
    }

    public void End() => sign.Part = null;

    void ILateFrame.LateFrame() => EndWithMotion();

    void EndWithMotion()
    {
        if (cause != null && player.GetSkeletonAnimation().Playing() != cause)
        {
            cause = null;
            last = null;
            sign.Part = null;
        }
    }
}
