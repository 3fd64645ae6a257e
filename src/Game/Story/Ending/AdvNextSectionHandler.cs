using QV.Story;

namespace QV.ADV;

/// <summary>The scene between two episodes. It only leads back into a fresh story scene, which loads the one now selected.</summary>
public sealed class AdvNextSectionHandler : QVSceneBase
{
    protected override async Task Initialize()
    {
        var transitioner = SceneTransitioner.Instance;
        if (!StoryDataController.Instance.IsResult)
        {
            await transitioner.PrevScene();
            return;
        }
        await transitioner.RemoveSubScene(SceneConstants.STORY_NEXT_SECTION);
        await transitioner.AddSubScene(SceneConstants.ADVSCENE);
    }
}
