/*
 * Two small views, each filling itself with one ImageLoader whose picture path is looked up from
 * an id.
 */
namespace QV.Common
{
    /// <summary>The badge of a league class.</summary>
    public sealed class LeagueIconDataView : SceneView
    {
        readonly ImageLoader icon = Picture("LeagueIcon");

        protected override SceneObject Build() => Group("League", icon.At(Fill));

        public void Init(int id) => icon.LoadImage(LeagueClassInfo.GetPath(id)).Forget();
    }
}

namespace QV.UI
{
    /// <summary>The small head of a character on practice screens. It appears when its picture is loaded.</summary>
    public sealed class CharaIconSdView : SceneView
    {
        readonly ImageLoader loader = Picture("Head");
        readonly CanvasGroup group = new();
        int iconCharaId;

        protected override SceneObject Build() => Group("CharaIcon", loader.At(Fill)).With(group);

        public void Load(int charaId)
        {
            // The same id returns early, so a repeated call does not hide the picture and load it
            // again.
            if (charaId <= 0 || charaId == iconCharaId)
                return;
            iconCharaId = charaId;
            Show(charaId).Forget();
        }

        async Task Show(int charaId)
        {
            group.Alpha = 0;
            await loader.LoadImage(AssetDataLoad.GetPracticeSdiconImagePath(charaId));
            // A slower, older load must not reveal the view: after Load(5) and Load(7), the end of
            // 5 finds 7 here and leaves the alpha at 0.
            if (iconCharaId == charaId)
                group.Alpha = 1;
        }

        public void SetImageEnabled(bool isEnabled) => loader.Image!.IsEnabled = isEnabled;
    }
}
