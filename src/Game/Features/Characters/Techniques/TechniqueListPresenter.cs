namespace QV.Chara;

public sealed class TechniqueListPresenter(TechniqueListView view) : MenuSceneBase
{
    protected override Task Initialize()
    {
        int id = ArgsAs<CharacterArgs>().CharacterId;
        view.Backdrop.Show(id);
        view.Techniques.Show(TechniqueListModel.GetTechniqueItemData(id));
        view.Figure.ShowAnim2D(id).Forget();
        return Task.CompletedTask;
    }
}
