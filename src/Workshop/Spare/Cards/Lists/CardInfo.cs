/*
 * Shows a card that keeps its own starter and bench flags, which start with the values of its
 * CardParam. A tap runs Select, which flips the flag named by State, tells the owner through
 * OnStarter or OnBench, and lets ShowMarks redraw the frame, mask and number. CardParam itself
 * keeps the initial values, so the current ones must be read from the two properties.
 */
using QV.Card;
using R3;
using static QV.CardListState;

namespace QV.CardList;

public sealed record CardParam(int CardId, int CardLevel, bool IsStarter, bool IsBench);

/// <summary>A card that stores whether it is a starter or on the bench, and changes that when it is tapped.</summary>
public sealed class CardInfo(CardParam param) : UIComponentBase
{
    readonly CardImageSmallController card = new();
    readonly Image frame = Image("Frame", CardLook.Silhouette);
    readonly Image benchMask = Image("Mask", CardLook.Silhouette, Tone.Ink.Fade(0.6f));
    readonly Label benchNumber = Shout("BenchNumber", "", Face.Hero);

    public CardParam CardParam => param;

    public bool IsStarterMenber { get; private set; } = param.IsStarter;

    public bool IsBenchMenber { get; private set; } = param.IsBench;

    /// <summary>The group to which a tap adds the card, or from which it removes it.</summary>
    public SelectMemberTypeState State { get; set; }

    /// <summary>The card's place on the bench, from 0.</summary>
    public int BenchIndex { get; init; }

    public Action<CardInfo>? OnStarter { get; init; }

    public Action<CardInfo>? OnBench { get; init; }

    public Observable<Unit> SelectButtonOnClickAsObserevable() => card.OnClickAsObservable();

    protected override SceneObject Build()
    {
        benchNumber.Align = TextAlign.Center;
        // The number is a child of the mask, so ShowMarks switches only the mask and can write the
        // number each time.
        benchMask.Object.AddChild(benchNumber.At(Fill));
        OnTap(card.Button, Select);
        return Sized(
            nameof(CardInfo),
            CardImageSmallController.SizeFor(CardImageSmallController.MAIN_VIEW_SIZE),
            frame.At(Fill, -6, -6),
            card.At(Fill),
            benchMask.At(Fill)
        );
    }

    protected override void OnStarted()
    {
        card.InitWithLevel(param.CardId, param.CardLevel, 0);
        ShowMarks();
    }

    void Select()
    {
        if (State == SelectMemberTypeState.StarterMember)
        {
            IsStarterMenber = !IsStarterMenber;
            IsBenchMenber = false;
            OnStarter?.Invoke(this);
        }
        else if (State == SelectMemberTypeState.BenchMember)
        {
            IsBenchMenber = !IsBenchMenber;
            OnBench?.Invoke(this);
            // Joining the bench clears the starter flag (true and not true gives false); leaving
            // the bench keeps it as it was. This runs after OnBench, so that callback still gets
            // the earlier starter flag.
            IsStarterMenber &= !IsBenchMenber;
        }
        ShowMarks();
    }

    void ShowMarks()
    {
        // Both groups share one frame, and its colour tells them apart; a bench card also gets the
        // mask.
        frame.Object.IsActive = IsStarterMenber || IsBenchMenber;
        benchMask.Object.IsActive = IsBenchMenber;
        benchNumber.Text = $"{BenchIndex + 1}";
        frame.Color = CardImageLargeDeckCell.ToColor(
            IsBenchMenber ? CardImageLargeDeckCell.BENCH_FRAME_COLOR : CardImageLargeDeckCell.STARTER_FRAME_COLOR
        );
    }
}
