/*
 * Draws one day of a bonus list. SetData fills in number and reward, SetStampActive sets the stamp
 * and today's colour, and PlayStampAnimation moves a stamp that is already active. The list view
 * calls them in that order, since the animation does not switch the stamp on itself.
 */
using QV.Common.ResIcon;
using R3;

namespace QV.Home.LoginBonus;

/// <summary>One day of a bonus: its number, its reward and its stamp.</summary>
public sealed class LoginBonusCell : SceneView
{
    static readonly ParticleKind Stars = new(SparkShape.Star, 22, 0.7f, Tone.Lemon, Color.White, Tone.Coral) { Spread = 900, Size = 54 };

    readonly Image ground = Image("Ground", Parts.Panel(21, 0), Tone.Mist);
    readonly Label dayText = Line("Day", "", Face.Tag, Tone.Deep, TextAlign.Center);
    readonly RewardResIcon icon = new();
    readonly Stamp stamp = new();
    /// <summary>
    /// The stars stay still until Land plays them.
    /// </summary>
    readonly CanvasParticles stampOpenEffect = Make("Stars", new CanvasParticles(Stars) { Drag = 4, IsPlaying = false });

    public LoginBonusCellData? Data { get; private set; }
    public bool IsStamped => stamp.Object.IsActive;
    public Observable<Unit> Taps => icon.IconButtonOnClickAsObservable();

    protected override SceneObject Build()
    {
        var root = Group(
            "DayCell",
            ground.At(Fill),
            dayText.At(Top, 0, 1, 144, 39),
            Group("Icon", icon.At(Fill, 15)).Below(54, 6),
            stamp.At(Center, 0, -9, 132, 132),
            stampOpenEffect.At(Center, 0, 0, 1, 1)
        );
        stamp.Object.IsActive = false;
        return root;
    }

    /// <summary>Without data the cell stays empty.</summary>
    public void SetData(LoginBonusCellData? data)
    {
        Data = data;
        icon.Object.IsActive = data != null;
        icon.SetData(data?.Icon);
        // Day 0 marks a reward outside a list of days, so it shows no number.
        dayText.Text = data is { Day: > 0 } ? Text("LOGIN_BONUS_UNIT_DAY", data.Day) : "";
    }

    public void SetStampActive(bool isActive, bool isToday)
    {
        stamp.Object.IsActive = isActive;
        // Scale and opacity are reset, as an animation that was cut short could have left them at
        // values in between.
        stamp.Transform.LocalScale = Vector3.One;
        stamp.Visibility.Alpha = 1;
        ground.Color = isToday ? Tone.Lemon : Tone.Mist;
    }

    /// <summary>
    /// Land is handed over as the callback that adds the stars and the click.
    /// </summary>
    public Tween PlayStampAnimation(float duration) => Enter.Stamp(stamp.Object, duration, Land).Start();

    void Land()
    {
        stampOpenEffect.Play();
        UiHooks.Click();
    }
}
