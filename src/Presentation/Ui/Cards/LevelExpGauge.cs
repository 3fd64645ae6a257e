namespace QV.UI;

/// <summary>The experience of a card within its level, and below it the experience that is about to be added.</summary>
public sealed class LevelExpGauge(string name = "LevelExpGauge", Color? color = null, Color? bed = null) : UIComponentBase
{
    /// <summary>A gauge that keeps its value within a range.</summary>
    sealed class Bar(Gauge gauge)
    {
        public Gauge Gauge => gauge;
        public float Min { get; private set; }
        public float Max { get; private set; } = 1;

        public float Value
        {
            get;
            set
            {
                field = Math.Clamp(value, Min, Math.Max(Min, Max));
                gauge.Value = Max > Min ? (field - Min) / (Max - Min) : 0;
            }
        }

        public void SetRange(float min, float max)
        {
            float value = Value;
            Min = min;
            Max = max;
            Value = value;
        }
    }

    readonly Bar card = new(Gauge("CardExp", color: color, bed: Color.Clear));
    readonly Bar added = new(Gauge("AddExp", hasBall: false, Tone.Lemon, bed));

    /// <summary>The card's experience in percent of its range, rounded down.</summary>
    public int Percent => (int)(card.Gauge.Value * 100);

    public float CardExp
    {
        get => card.Value;
        set => card.Value = value;
    }

    /// <summary>The card's experience after the addition.</summary>
    public float AddExp
    {
        get => added.Value;
        set => added.Value = value;
    }

    protected override SceneObject Build() => Group(name, added.Gauge.At(Fill), card.Gauge.At(Fill));

    public void OnInit()
    {
        AddExp = 0;
        CardExp = 0;
    }

    /// <summary>Sets the range of the level; the gauge stays empty if the range is.</summary>
    public void SetExpGaugeParameter(float min, float max) => card.SetRange(min, max);

    public void SetInitExpValue(float min, float max)
    {
        card.SetRange(min, max);
        CardExp = min;
    }

    public void SetAddGaugeParameter(float min, float max) => added.SetRange(min, max);

    public int GetAddGaugeMin() => (int)added.Min;

    public int GetAddGaugeMax() => (int)added.Max;

    /// <summary>Fills the gauge, whose range has to be 0 to 1.</summary>
    public void SetMaxExpSilder() => CardExp = 1;

    public void SetCardExpValue(float value) => CardExp = value;

    public void SetCardExpValue(int from, int to) => CardExp = to > 0 ? (float)from / to : 0;

    /// <summary>Does nothing unless both numbers are positive.</summary>
    public void SetCardExpValueToInt(int from, int to)
    {
        if (from > 0 && to > 0)
            SetCardExpValue(from, to);
    }

    public void SetCardExpValueToInt(int from, int to, int mag) => CardExp = to == 0 ? 0 : from / to * mag;

    public void SetAddExpValue(float value) => AddExp = value;

    public void SetAddExpValue(int from, int to) => AddExp = to > 0 ? (float)from / to : 0;

    /// <summary>Returns the percentage of the card's own experience, not that of the addition.</summary>
    public float GetAddExpValue() => Percent;

    public void SetExpGaugeActive(bool flag) => card.Gauge.Object.IsActive = flag;
}
