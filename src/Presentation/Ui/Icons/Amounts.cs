using System.Globalization;

namespace QV.UI;

/// <summary>The price of something: what it is paid with, and how much of that the player has.</summary>
public sealed class PayItemTemplate(string name = "PayItem") : SceneView
{
    readonly ImageLoader category = Picture("Category");
    readonly Label owned = Label("Owned", "", Face.Number, Tone.Paper);

    protected override SceneObject Build()
    {
        owned.Align = TextAlign.Right;
        owned.Fit = TextFit.Shrink;
        owned.Wraps = false;
        return Sized(
            name,
            new(240, 54),
            Image("Plate", Parts.Glass).At(Fill),
            category.At(Left, 15, 0, 45, 45),
            owned.At(Right, 24, 0, 150, 54)
        );
    }

    public void OnInit(string iconPath, string numText)
    {
        SetImageView(iconPath);
        SetHaveNumText(numText);
    }

    public void SetImageView(string iconPath) => category.LoadImage(iconPath).Forget();

    public void SetHaveNumText(string numText) => owned.Text = numText;
}

/// <summary>The player's commemorative medals, ordinary medals, and their sum.</summary>
public sealed class MedalDetailView(string name = "MedalDetail") : SceneView
{
    readonly Label paid = Amount("Paid");
    readonly Label free = Amount("Free");
    readonly Label sum = Amount("Sum");

    static Label Amount(string name)
    {
        var label = Label(name, "0", Face.Number);
        label.Align = TextAlign.Right;
        return label;
    }

    protected override SceneObject Build() =>
        Sized(
            name,
            new(480, 150),
            Label("PaidName", "記念メダル").At(TopLeft, 0, 0, 240, 48),
            paid.At(TopRight, 0, 0, 220, 48),
            Label("FreeName", "メダル").At(TopLeft, 0, 51, 240, 48),
            free.At(TopRight, 0, 51, 220, 48),
            Label("SumName", "合計", Face.Lead).At(TopLeft, 0, 102, 240, 48),
            sum.At(TopRight, 0, 102, 220, 48)
        );

    public void SetValue(int paidMedal, int freeMedal)
    {
        paid.Text = Write(paidMedal);
        free.Text = Write(freeMedal);
        sum.Text = Write((long)paidMedal + freeMedal);
    }

    /// <summary>Shows the medals in the player's record, once that is loaded.</summary>
    public void SetValue()
    {
        if (Proxy.ProxyBase.User is { } user)
            SetValue(user.MedalPaid, user.MedalFree);
    }

    static string Write(long value) => value.ToString("#,0", CultureInfo.InvariantCulture);
}

/// <summary>A bonus in large leaning digits with its sign, as in "+1,234%". Empty for 0.</summary>
public sealed class PointFontImageView(string name = "Points") : SceneView
{
    public enum PointCodeType
    {
        None = 0,
        Positive = 1,
        Negative = 2,
    }

    readonly Label figures = Shout("Figures", "", Face.Head, Tone.Lemon);

    protected override SceneObject Build() => Group(name, figures.At(Fill));

    /// <summary>Shows a value. A negative one always has its minus.</summary>
    public void SetPointView(int point, PointCodeType isUseCode) =>
        figures.Text = point == 0 ? "" : Sign(point, isUseCode) + Math.Abs((long)point).ToString("#,0", CultureInfo.InvariantCulture) + "%";

    static string Sign(int point, PointCodeType code) =>
        point < 0 || code == PointCodeType.Negative ? "-"
        : code == PointCodeType.Positive ? "+"
        : "";
}
