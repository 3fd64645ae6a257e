namespace QV.CutScene;

/// <summary>
/// Fills the sides of a cut scene from starting members. If no main character is given, one is chosen at random, possibly the goalkeeper.
/// </summary>
public static class CutSceneDataExtention
{
    extension(CutSceneData data)
    {
        public void FillActionMember(IReadOnlyList<ICutSceneMember> team, ICutSceneMember? main, Random? dice = null)
        {
            if (FillFieldPlayers(data.ActionMembers, team, main, dice) is { } keeper && keeper != main)
                data.ActionMembers.Add(keeper);
        }

        /// <summary>A goalkeeper who is the main character stands in the list twice, first and last.</summary>
        public void FillBlockMember(IReadOnlyList<ICutSceneMember> team, ICutSceneMember? main, Random? dice = null)
        {
            if (FillFieldPlayers(data.BlockMembers, team, main, dice) is { } keeper)
                data.BlockMembers.Add(keeper);
        }

        public void FillActionMembers(IReadOnlyList<ICutSceneMember> members, ICutSceneMember? mainCharacter, Random? dice = null)
        {
            var main = data.MainActionCharacter = mainCharacter ?? members.RandomElementAt(dice);
            var keeper = data.GoleiroActionCharacter = members.Single(static member => member.IsGoleiro);
            data.AssistActionCharacters = [.. Others(members, main, keeper)];
        }

        public void FillBlockMembers(IReadOnlyList<ICutSceneMember> members, ICutSceneMember? mainCharacter, Random? dice = null)
        {
            var main = data.MainBlockCharacter = mainCharacter ?? members.RandomElementAt(dice);
            var keeper = data.GoleiroBlockCharacter = members.Single(static member => member.IsGoleiro);
            data.AssistBlockCharacters = [.. Others(members, main, keeper)];
        }

        /// <summary>The asset names of those cut motions that are in the catalogue.</summary>
        public List<string> GetCutMotionAssetName() =>
            [.. data.CutMotions.Select(static motion => motion.GetMotionAssetName()).Where(static name => name != "")];
    }

    /// <returns>The team's goalkeeper, if it has one.</returns>
    static ICutSceneMember? FillFieldPlayers(
        List<ICutSceneMember> side,
        IReadOnlyList<ICutSceneMember> team,
        ICutSceneMember? main,
        Random? dice
    )
    {
        side.Clear();
        main ??= team.RandomElementAt(dice);
        if (main != null)
            side.Add(main);
        var keeper = team.SingleOrDefault(static member => member.IsGoleiro);
        side.AddRange(Others(team, main, keeper));
        return keeper;
    }

    static IEnumerable<ICutSceneMember> Others(IEnumerable<ICutSceneMember> team, ICutSceneMember? main, ICutSceneMember? keeper) =>
        team.Where(member => member.CardId != main?.CardId && member.CardId != keeper?.CardId);
}
