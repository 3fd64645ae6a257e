namespace QV.Chara;

public sealed class TechniqueListPresenter(TechniqueListView view) : MenuSceneBase
{
    protected override async Task Initialize()
    {
        int id = ArgsAs<CharacterArgs>().CharacterId;
        view.Backdrop.Show(id);
        var techniques = TechniqueListModel.GetTechniqueItemData(id).ToList();
        view.Techniques.Show(techniques);
        view.Figure.ShowAnim2D(id).Forget();
        if (techniques.Count == 1 && TechniqueListModel.BestCard(id) is { } card)
            await view.ShowCutIn(card);
    }
}
