/*
 * Builds the feature for the character menu: list, profile, voices, techniques, costumes, uniforms
 * and the character board. Besides its rows it has a Connect step, which registers the view shown
 * as a template for a completed board.
 */
using Performances;
using QV;
using QV.Chara;
using QV.Chara.Board;
using QV.Costume3d;
using QV.PlayerList;
using Tarnwick;

namespace Client;

static partial class Scenes
{
    /// <summary>
    /// The character list needs arguments that name a further scene; the sample names the profile.
    /// </summary>
    static Feature Characters =>
        new(
            Row<CharacterTopView>(SceneConstants.CHARACTER_TOP, static view => new CharacterTopPresenter(view)),
            Row<CharacterListView>(SceneConstants.CHARACTER_LIST, static view => new CharacterListPresenter(view)) with
            {
                SampleArgs = static () => new CharacterListArgs(SceneConstants.CHARACTER_PROFILE, IsFadeOut: true),
            },
            Row<CharacterProfileView>(SceneConstants.CHARACTER_PROFILE, static view => new CharacterProfilePresenter(view)),
            Row<CharacterVoiceListView>(SceneConstants.CHARACTER_VOICE_LIST, static view => new CharacterVoiceListPresenter(view)),
            Row<TechniqueListView>(SceneConstants.TECHNIQUE_LIST, static view => new TechniqueListPresenter(view)),
            Row<Anim2DCostumeChangeView>(SceneConstants.CHARACTER_ANIM2DCOSTUME, static view => new Anim2DCostumeChangePresenter(view)),
            Row<UniformChangeView>(SceneConstants.UNIFORM_CHANGE, static view => new UniformChangePresenter(view)),
            Row<CharacterBoardView>(SceneConstants.CHARACTER_BOARD, static view => new CharacterBoardPresenter(view)),
            Row<CharacterBoardTestView>("CharacterBoardTest", static view => new CharacterBoardTestScene(view))
                .ForDevelopers("育成ボードの部品")
        )
        {
            // The key is the class name itself, so renaming the class also changes the name by
            // which the template must be requested. Each request makes and opens a new view.
            Connect = static _ =>
                TemplateFactories.Instance.Register(nameof(CharacterBoardComplete), static _ => new CharacterBoardComplete().Open()),
        };
}
