/*
 * Fills the shared DatabaseManager with the world's character, costume and face tables and
 * generates characters through a PackedModels loader. Log lines are collected in Logged, so tests
 * can check what was reported. Generate returns the raw task, and Person runs it to its end.
 */
using QV.Chara;
using QV.MasterData;

namespace Game.Tests.People3D;

/// <summary>The base of tests with the characters, costumes and faces of the game's world.</summary>
public abstract class CharacterTest : GameTest
{
    private protected readonly PackedModels Loader = new();
    protected readonly List<string> Logged = [];

    protected CharacterTest()
    {
        App.Log.Written += (_, text) => Logged.Add(text);
        var tables = new MemoryDatabase(
            new DatabaseBuilder()
                .Append([.. PackedModels.World.Rows<CharacterMaster>()])
                .Append([.. PackedModels.World.Rows<Costume_3dMaster>()])
                .Append([.. PackedModels.World.Rows<CCharacterFaceExpressionMaster>()])
                .Build()
        );
        // One database holds the tables of both kinds, so it serves as main and as common.
        DatabaseManager.Instance.Preload(tables);
        DatabaseManager.Instance.PreloadCommon(tables);
    }

    protected Task<SceneObject?> Generate(int character, int costume, bool isCaptain = false) =>
        CharacterUtilities.GenerateCharacterModel(new SceneObject("Slot").Show(), character, costume, false, isCaptain, Loader);

    /// <summary>
    /// Costume 0 selects a default, which is 10101 for character 1. A generation that yields null
    /// fails here, so tests of missing costumes call Generate.
    /// </summary>
    protected CharaBody Person(int character = 1, int costume = 0, bool isCaptain = false) =>
        RunUntil(Generate(character, costume, isCaptain))!.Get<CharaBody>()!;
}
