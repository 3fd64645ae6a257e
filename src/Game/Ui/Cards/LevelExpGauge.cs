namespace QV.UI;

/// <summary>The experience of a card: what it has within its level, and over that what is about to be added.</summary>
public sealed class LevelExpGauge(string name = "LevelExpGauge") : SceneView
{
    readonly Gauge cardExp = Gauge("CardExp", bed: Color.Clear),
        addExp = Gauge("AddExp", hasBall: false, Tone.Lemon);
    float min,
        max = 1,
        value;

    /// <summary>The card's experience as a whole percentage of its level.</summary>
    public int Percent => (int)(Part * 100);

    float Part => max > min ? Math.Clamp((value - min) / (max - min), 0, 1) : 0;

    protected override SceneObject Build() => Group(name, addExp.At(Fill), cardExp.At(Fill));

    public void OnInit() => (AddExp, CardExp) = (0, min);

    /// <summary>The range of a level; an empty one shows nothing.</summary>
    public void SetExpGaugeParameter(float min, float max)
    {
        (this.min, this.max) = (min, max);
        cardExp.Value = Part;
    }

    public void SetInitExpValue(float min, float max)
    {
        value = 0;
        SetExpGaugeParameter(min, max);
    }

    public float CardExp
    {
        get => value;
        set
        {
            this.value = value;
            cardExp.Value = Part;
        }
    }

    /// <summary>What the card will have when the addition is done, as a part of the level from 0 to 1.</summary>
    public float AddExp
    {
        get => addExp.Value;
        set => addExp.Value = value;
    }

    public void SetCardExpValue(int from, int to) => CardExp = to > 0 ? min + (max - min) * from / to : min;

    public void SetAddExpValue(int from, int to) => AddExp = to > 0 ? (float)from / to : 0;

    public void SetExpGaugeActive(bool flag) => cardExp.Object.IsActive = flag;

    /// <summary>Lets the card's experience run to a value.</summary>
    public Tween MoveTo(float to, float seconds) => Tweens.To(() => value, v => CardExp = v, to, seconds, Ease.InOutSine);
}
