/*
 * Fills the technique page for the character named in the scene arguments; the opening picture
 * joins it only when he has exactly one technique and a best card.
 */
namespace QV.Chara;

public sealed class TechniqueListPresenter(TechniqueListView view) : MenuSceneBase
{
    protected override Task Initialize()
    {
        int id = ArgsAs<CharacterArgs>().CharacterId;
        view.Backdrop.Show(id);
        var techniques = TechniqueListModel.GetTechniqueItemData(id).ToList();
        view.Techniques.Show(techniques);
        view.Figure.ShowAnim2D(id).Forget();
        if (techniques.Count == 1 && TechniqueListModel.BestCard(id) is { } card)
            view.ShowCutIn(card);
        return Task.CompletedTask;
    }
}
