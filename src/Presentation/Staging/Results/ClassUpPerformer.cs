/*
 * Fills a promotion screen with two emblems, a class name and reward slots, then plays it in two
 * parts. Initialize sets the content and calls Begin for automatic play; otherwise the caller has
 * to start Begin itself. Begin awaits the Opening clip, which addresses the nodes by name, and
 * then ShowItems, which animates the slots that Initialize put into the shared row. InitializeSe
 * has to run before Begin if the cue is to be heard.
 */
using QV.Sound;

namespace Performances;

/// <summary>A promotion in the league: the old emblem turns into the new one, and the promotion's rewards appear.</summary>
public sealed class ClassUpPerformer() : ResultPerformer("ClassUp", Color.Parse("#E89A1C"))
{
    public sealed record ClassUpItemData(string ItemIconName, int ItemNum, Sprite? ItemBackgroundSprite = null);

    const string Cue = "Se_UI_MatchResult_ClassUp";
    const int MostItems = 5;
    const float ShowItemDuration = 0.5f;
    const float ShowItemDelay = 0.1f;

    /// <summary>
    /// The swap hangs on .95: the old emblem has shrunk to .6 and is gone by .96, while the new one
    /// appears at scale 1.7 and settles to 1 by 1.4. Burst fires at the same moment, so these times
    /// must move together. The names must match those given to the nodes below.
    /// </summary>
    static readonly KeyClip Opening = new(
        """
        EmblemOld scale 0 .4 | .35 .8 OutBack | .95 .6 InCubic
        EmblemOld turn 0 0 | .4 0 | .5 -5 | .6 6 | .68 -8 | .76 9 | .83 -11 | .9 12 | .95 0
        EmblemOld alpha 0 1 | .95 1 | .96 0
        EmblemNew,EmblemAdd alpha 0 0 | .95 0 | .96 1
        EmblemNew scale 0 1.7 | .95 1.7 | 1.4 1 OutBack
        EmblemAdd scale 0 1 | .95 1 | 1.6 2.8 OutCubic
        EmblemAdd alpha 0 0 | .95 0 | .96 .8 | 1.6 0
        event .95 Burst
        TitleBand x 0 -2600 | 1 -2600 | 1.3 0 OutCubic
        TitleText scale 0 3 | 1.1 3 | 1.35 .94 InCubic | 1.5 1 OutBack
        TitleText alpha 0 0 | 1.1 0 | 1.2 1
        ClassName,Heading alpha 0 0 | 1.35 0 | 1.6 1
        """
    );

    readonly Image imgEmblemOld = Image("EmblemOld");
    readonly Image imgEmblemNew = Image("EmblemNew");
    readonly Image imgEmblemAdd = Image("EmblemAdd");
    readonly Label textClassName = Shout("ClassName", "", Face.Hero);
    readonly Label textObtainItemList = Shout("Heading", "", Face.Lead);
    readonly SceneObject items = Across(24);

    protected override IReadOnlyList<INode> Scenery()
    {
        imgEmblemAdd.AddsLight = true;
        // Initialize accepts null for either emblem, and the images have no sprite before it runs.
        imgEmblemOld.IsEmptyHidden = imgEmblemNew.IsEmptyHidden = imgEmblemAdd.IsEmptyHidden = true;
        textClassName.Align = textObtainItemList.Align = TextAlign.Center;
        return
        [
            .. new[] { imgEmblemOld, imgEmblemAdd, imgEmblemNew }.Select(static emblem => emblem.At(Center, 0, 110, 380, 380)),
            Headline(Text("MATCH_RESULT_CLASS_UP"), Tone.Coral, 1020).At(Center, 0, 400),
            textClassName.At(Center, 0, -135, 1200, 84),
            textObtainItemList.At(Center, 0, -222, 600, 48),
            items.At(Center, 0, -335, 900, 150),
        ];
    }

    public void InitializeSe(ISoundPlayer? soundPlayer) => UseSound(soundPlayer);

    /// <summary>Ends when the rewards have appeared, or at once if <paramref name="isAutoPlay"/> is false. Shows at most five rewards.</summary>
    public Task Initialize(
        bool isAutoPlay,
        Sprite? emblemOld,
        Sprite? emblemNew,
        string className,
        IReadOnlyList<ClassUpItemData> classUpItemDatas
    )
    {
        imgEmblemOld.Sprite = emblemOld;
        imgEmblemNew.Sprite = emblemNew;
        imgEmblemAdd.Sprite = emblemNew;
        textClassName.Text = Text("CLASS_UP_TO_NEXT", className);
        // The clip fades the heading in even without rewards, so an empty text keeps it from
        // announcing an empty row.
        textObtainItemList.Text = classUpItemDatas.Count > 0 ? Text("CLASS_UP_OBTAIN_ITEM_LIST") : "";
        // Slots of an earlier call are replaced, not added to. Five slots of 120 units fill 600 of
        // the row's 900.
        items.ReplaceChildren(classUpItemDatas.Take(MostItems).Select(Slot));
        return isAutoPlay ? Begin() : Task.CompletedTask;
    }

    /// <summary>
    /// A slot starts at alpha 0, so it stays unseen during the opening until ShowItems fades it in.
    /// </summary>
    static SceneObject Slot(ClassUpItemData item) =>
        Sized(
                "Item",
                new(120, 150),
                Image("Background", item.ItemBackgroundSprite ?? Parts.ItemFrame(3)).At(Fill),
                Image("Icon", item.ItemIconName).At(Top, 0, 12, 96, 96),
                Line("Num", $"× {item.ItemNum}", Face.Tag, Tone.Paper, TextAlign.Center).At(Bottom, 0, 0, 108, 30)
            )
            .With(new CanvasGroup { Alpha = 0 });

    public async Task Begin()
    {
        await Play(Opening, Cue);
        await ShowItems();
    }

    public Task ShowItems()
    {
        // All slots move together: each shrinks from 2.5 to 1 during 0 to 0.5 and fades in from
        // 0.1 to 0.6, so the sequence lasts 0.6 however many there are.
        var all = Tween.Sequence();
        foreach (var slot in items.Children)
        {
            slot.Transform.LocalScale = new(2.5f, 2.5f, 1);
            all.Insert(ShowItemDelay, slot.Get<CanvasGroup>()!.FadeTo(1, ShowItemDuration))
                .Insert(0, slot.ScaleTo(1, ShowItemDuration, Ease.OutCubic));
        }
        return all.Play(Lifetime);
    }
}
