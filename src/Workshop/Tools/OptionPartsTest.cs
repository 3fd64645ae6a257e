/*
 * Offers a button for each of two dialogs, the notice about a linked account and the school
 * filter. The view only builds the buttons; the presenter connects them in Initialize, and each
 * tap creates a new dialog and opens it through Dialogs.Open. The filter's answer returns to the
 * view as the look of its button.
 */
using QV.GalleryMusic;
using QV.Option;

namespace QV.Tools;

public sealed class OptionPartsTestView : SceneView
{
    public readonly QVButton Linked = Button("Linked", "連携のお知らせ");
    public readonly QVButton Filter = Button("Filter", "学校別の絞り込み", "filter");

    protected override SceneObject Build() => Page("OptionParts", Across(24, Linked.WithSize(480, 96), Filter.WithSize(480, 96)));
}

/// <summary>Shows the dialogs of options and galleries that no screen opens.</summary>
public sealed class OptionPartsTest(OptionPartsTestView view) : MenuSceneBase
{
    protected override Task Initialize()
    {
        OnTap(view.Linked, () => Dialogs.Open(new LinkedDialog(), TellLinked));
        OnTap(view.Filter, ChooseFilter);
        return Task.CompletedTask;
    }

    Task<int> TellLinked(LinkedDialog dialog) =>
        dialog.Ask(Text("ACOUNT_LINKED_DIALOG_TITLE"), Text("ACOUNT_LINKED_DIALOG_DESCTIPTION"), [Text("DIALOG_CLOSE")], Lifetime);

    async Task ChooseFilter()
    {
        int[] ids = await Dialogs.Open(new SchoolCharacterFilterDialog(), dialog => dialog.Choose(Lifetime));
        // An empty choice sets the button back to plain, so its look tells whether the last answer
        // held any ids.
        view.Filter.Kind = ids.Length > 0 ? Kind.On : Kind.Plain;
    }
}
