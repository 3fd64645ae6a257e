/*
 * Shows the combo as up to four digit sprites above a word, and animates them at each call of
 * Show. Build nests the digits in a parent called number, so that the motions move and scale one
 * object while Show sets the digits' own places. One motion runs at a time, kept in a field, and
 * Show finishes it before starting the next.
 */
namespace QV.DorAzuv;

/// <summary>The combo, from 2 on. It hops at each hit and swells at every tenth.</summary>
public sealed class ShowComboController : SceneView
{
    const int NoShow = 2;
    const int LargeEffectCount = 50;
    const int Places = 4;
    const float JumpDuration = 0.06f;
    const float JumpDistanceY = 18;
    const float NumberDistanceInterval = 75;
    const float RestScale = 1.3f;
    readonly Image[] places = [.. Enumerable.Range(0, Places).Select(static _ => Image("Digit"))];
    readonly CanvasParticles countEffectNormal = RhythmParts.Burst("Normal", 12, 600, 60, Tone.Paper, Tone.Lemon);
    readonly CanvasParticles countEffectLarge = RhythmParts.Burst("Large", 28, 950, 84, Tone.Paper, Tone.Lemon, Tone.Coral);
    readonly SceneObject number = DorAzuvView.Point("Number");
    readonly Label word = Shout("Word", "COMBO", Face.Number);
    Tween? motion;

    protected override SceneObject Build()
    {
        // The digits are painted at the size that they keep from the tenth hit on.
        var digits = DorAzuvView.Point("Digits", [.. places.Select(static place => place.At(Center, w: 96, h: 132))]);
        // The parent rests at 1 before the first swell and at 1.3 after it. Since 1.3 * (1 / 1.3)
        // = 1, the digits then stand at their painted size.
        digits.Transform.LocalScale = new(1 / RestScale);
        word.Align = TextAlign.Center;
        word.Wraps = false;
        return Sized(
            "Combo",
            new(300, 200),
            countEffectNormal,
            countEffectLarge,
            number.AddChild(digits),
            word.At(Center, 0, -87, 240, 48)
        );
    }

    public void Show(int combo)
    {
        // Completing, rather than killing, leaves the number at height 0 or at its resting scale.
        // Quick hits would otherwise start the next hop from wherever the last one stood.
        motion?.Complete();
        number.IsActive = word.Object.IsActive = combo >= NoShow;
        if (combo < NoShow)
            return;
        string digits = $"{combo}";
        for (int i = 0; i < Places; i++)
            if (places[i].Object.IsActive = i < digits.Length)
            {
                places[i].Sprite = RhythmParts.Digit(digits[i]);
                // Centres the row: two digits stand at -37.5 and 37.5, three at -75, 0 and 75.
                places[i].Rect.AnchoredPosition = new(NumberDistanceInterval * (i - (digits.Length - 1) / 2f), 0);
            }
        // 10, 20, 30 and 40 swell with the small burst, 50, 60 and later tens with the large one;
        // other counts hop.
        motion = (combo % 10 == 0 ? Swell(isLarge: combo >= LargeEffectCount) : Jump()).Start();
    }

    Sequence Jump() => Tween.Sequence().Append(number.MoveYTo(JumpDistanceY, JumpDuration)).Append(number.MoveYTo(0, JumpDuration));

    Sequence Swell(bool isLarge)
    {
        (isLarge ? countEffectLarge : countEffectNormal).Play();
        return Tween
            .Sequence()
            .Append(number.ScaleTo(isLarge ? 1.69f : 1.56f, isLarge ? 0.1f : 0.08f, Ease.OutSine))
            .Append(number.ScaleTo(RestScale, isLarge ? 0.3f : 0.26f, Ease.InSine));
    }
}
