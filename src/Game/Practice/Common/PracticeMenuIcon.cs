namespace QV.Practice;

/// <summary>The picture of a practice menu on the plate of its type.</summary>
public sealed class PracticeMenuIcon : SceneView
{
    readonly ImageLoader iconBase = Picture("IconBase");
    readonly ImageLoader icon = Picture("Icon");

    protected override SceneObject Build() => Sized("MenuIcon", new(108), iconBase.At(Fill), icon.At(Fill));

    /// <summary>Without a menu nothing shows.</summary>
    public void Show(PracticeMenuMaster? menu)
    {
        Open().IsActive = menu != null;
        if (menu == null)
            return;
        iconBase.LoadImage(PracticeDefine.GetMenuIconBaseName(menu)).Forget();
        icon.LoadImage(PracticeDefine.GetMenuIconName(menu)).Forget();
    }
}
