/*
 * Supplies cut scenes with their players, in two ways. The fill methods and Between take the teams
 * from the caller and pass their starting members to CutSceneData. The choosers take only a side
 * and read the starters from MatchTeamManager.Instance, so its member lists must be in place
 * before they are called.
 */
using QV.Match;
using QV.Match.Team;

namespace QV.CutScene;

/// <summary>Casts a cut scene from the teams of a match.</summary>
public static class MatchCutSceneMembers
{
    extension(CutSceneData data)
    {
        public void FillActionMember(IMatchTeam team, ICutSceneMember? main, Random? dice = null) =>
            data.FillActionMember(team.StartingMembers, main, dice);

        public void FillBlockMember(IMatchTeam team, ICutSceneMember? main, Random? dice = null) =>
            data.FillBlockMember(team.StartingMembers, main, dice);
    }

    /// <summary>
    /// Zeros ahead of the first other school id are dropped, so 0, 0, 5, 5 gives 5. No members, or
    /// only zeros, give null.
    /// </summary>
    extension(IMasterTables tables)
    {
        /// <summary>The school of all members; null when they come from several.</summary>
        public int? SchoolOf(IEnumerable<ICutSceneMember> members) =>
            members
                .Select(member => tables.CharacterMasterTable.FindById(member.CharacterId)?.SchoolId)
                .SkipWhile(static school => school == 0)
                .Distinct()
                .ToArray()
                is [var only]
                ? only
                : null;
    }

    extension(CutSceneData)
    {
        /// <summary>A cast of both teams, each with its main character.</summary>
        public static CutSceneData Between(IMatchTeam action, ICutSceneMember? main, IMatchTeam block, ICutSceneMember? blocker)
        {
            // The scene takes its side from the acting team, also when the rival acts.
            var data = new CutSceneData { IsUserSide = action.IsUserSide };
            data.FillActionMember(action, main);
            data.FillBlockMember(block, blocker);
            return data;
        }

        public static ICutSceneMember? ChooseMainActionCharacter(bool isUserSide, Random? dice = null) =>
            FieldPlayers(isUserSide).RandomElementAt(dice);

        // The flag names the side to pick from, not the side that acts, so pass the blockers' own
        // side.
        public static ICutSceneMember? ChooseMainBlockCharacter(bool isUserSide, Random? dice = null) =>
            FieldPlayers(isUserSide).RandomElementAt(dice);

        // Throws when the side has no goalkeeper among its starters.
        public static ICutSceneMember GetGoleiroCharacter(bool isUserSide) => Starters(isUserSide).First(static member => member.IsGoleiro);

        /// <summary>The other field players, shuffled without a draw from the match's dice.</summary>
        public static ICutSceneMember[] CollectAssistCharacters(bool isUserSide, ICutSceneMember mainActionCharacter)
        {
            // Members are compared by reference, so the main character must be the very object
            // from the starters' list. FindAll returns a new array, which lets the shuffle work in
            // place without reordering the team.
            var others = Array.FindAll(FieldPlayers(isUserSide), member => member != mainActionCharacter);
            App.Current.Random.Shuffle(others);
            return others;
        }
    }

    static IReadOnlyList<ICutSceneMember> Starters(bool isUserSide) =>
        isUserSide ? MatchTeamManager.Instance.GetUserMemberList() : MatchTeamManager.Instance.GetRivalMemberList();

    static ICutSceneMember[] FieldPlayers(bool isUserSide) => [.. Starters(isUserSide).Where(static member => !member.IsGoleiro)];
}
