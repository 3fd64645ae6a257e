/*
 * Builds the exchange entrance: a list of exchanges on the left, the guide with her speech on the
 * right, and a caution at the foot. The view holds no logic of its own; the presenter passes it
 * rows and subscribes to its parts. Each row is drawn by a cell that combines the exchange's
 * banner, the currency held and the end date.
 */
using QV.Anim2D;
using QV.Loading;

namespace QV.Exchange;

public sealed class ExchangeCategoryView : SceneView, IQVSceneShortLoading
{
    /// <summary>
    /// Public because the presenter preloads this path along with the rows' pictures, before the
    /// list is filled.
    /// </summary>
    public const string Place = "Image/ADV/Background/clubroom_png";

    /// <summary>
    /// Cells measure 1050 by 162, a little narrower than the list's 1104. With no rows, the text
    /// given as whenEmpty stands in their place.
    /// </summary>
    public readonly ListView<ExchangeCategoryScrollViewCellData> Categories = List(
        "Categories",
        static () => new ExchangeCategoryScrollViewCell(),
        new(1050, 162),
        whenEmpty: Text("EXCHANGE_NONE")
    );
    public readonly Anim2DCharacterController Guide = new();
    public readonly CharaSpeechDialogView Speech = new();

    public ILoadingEventTarget? LoadingGauge { get; set; }

    protected override SceneObject Build()
    {
        var caution = Line("Text", Text("EXCHANGE_CATEGORY_CAUTION_TEXT"), Face.Body, Tone.Paper, TextAlign.Center);
        // Speech gets its own canvas with order 2, which draws it in front of the guide where the
        // two overlap.
        return Page(
                "ExchangeCategory",
                Categories.At(Left, w: 1104),
                Guide.At(BottomRight, 0, 276, 600, 532),
                Group("Front", Speech.At(BottomRight, 0, 30, 660, 180)).With(new Canvas { Order = 2 }),
                Foot(Ground("Caution", Parts.Glass, Color.White, caution.At(Fill, 36)).At(Left, 150, 12, 762, 66))
            )
            .OnPicture(Image("Picture", Place));
    }
}

/// <summary>An exchange's banner, with the player's balance and the end date.</summary>
sealed class ExchangeCategoryScrollViewCell : Cell<ExchangeCategoryScrollViewCellData>
{
    /// <summary>
    /// Attached to the whole plate in Build, so a tap anywhere on the row counts, not just on the
    /// arrow.
    /// </summary>
    readonly QVButton select = new();
    readonly ImageLoader banner = Picture("Banner");
    readonly ExchangeCurrencyIcon currency = new();
    readonly Label description = Line("Description", "", Face.Note, Tone.Muted);
    readonly Label balance = Line("Balance", "", Face.Title);
    readonly TextPlate endDate = Tag("EndDate", "", Tone.Coral);

    public override QVButton MainButton => select;

    protected override SceneObject Build() =>
        Group(
            "Category",
            Ground(
                    "Select",
                    Parts.Panel(24, 1),
                    Tone.Paper,
                    banner.At(Left, 12, 0, 480, 144),
                    description.At(TopLeft, 537, 12, 480, 33),
                    currency.At(Left, 534, 3, 66, 66),
                    balance.At(Left, 609, 3, 330, 60),
                    endDate.At(BottomLeft, 534, 12, h: 33),
                    Icon("Next", "right", Tone.Main).At(Right, 24, 0, 42, 42)
                )
                .With(select)
        );

    protected override void Show(ExchangeCategoryScrollViewCellData row)
    {
        Object.Name = $"Category{row.Args.ExchangeId}";
        // Not awaited, so the texts below are set without waiting for the picture. The presenter
        // has preloaded the path.
        banner.LoadImage(row.BannerImgPath).Forget();
        currency.Show(row.Currency);
        description.Text = row.Description;
        balance.Text = Text("COMMON_COUNT_MARK") + row.Currency.Balance.ToStringThousandSeparator();
        endDate.Text = row.EndDateTimeDescription;
        // An empty description means there is no end date to show. The tag is switched in both
        // directions, so a cell filled again for another row does not keep the earlier state.
        endDate.Object.IsActive = row.EndDateTimeDescription != "";
    }
}
