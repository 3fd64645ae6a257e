using QV.MasterData;

namespace QV.Rules;

/// <summary>Which rows the scenes of a match take from their tables, and how far a cheer got.</summary>
public static class MatchRules
{
    /// <summary>Serves matches of both kinds.</summary>
    const int AnyMatch = 3;
    const int OneSchoolGroup = 4;
    const int OneSchoolCut = 300;
    const int MainCharacterCut = 1;
    const int NoPose = 7;

    extension(IMasterTables tables)
    {
        /// <param name="match">1 league, 2 two-on-two.</param>
        public IReadOnlyList<CHighlightMaster> Highlights(int cutType, int result, int match) =>
            [
                .. tables.CHighlightMasterTable.Rows.Where(row =>
                    row.HightlightType != 0
                    && row.HightlightType == cutType
                    && row.ResultType == Math.Max(result, 1)
                    && Serves(row.UseType, match)
                ),
            ];

        public CCheerHighlightMaster? CheerHighlight(int specialCut, int phase, bool isSuccess, int match) =>
            tables.CCheerHighlightMasterTable.Rows.FirstOrDefault(row =>
                (row.SpecialCutType, row.CheerPhase, row.IsSuccess) == (specialCut, phase, isSuccess) && Serves(row.UseType, match)
            );

        /// <param name="level">How well the team plays together.</param>
        public IReadOnlyList<CJoyCutMaster> JoyCuts(int character, bool isKeeper, int level, int match) =>
            [
                .. tables.CJoyCutMasterTable.Rows.Where(row =>
                    row.IsGoleiro == isKeeper
                    && Serves(row.UseType, match)
                    && (row.CharacterId == 0 || row.CharacterId == character)
                    && row.AverageCooperationLv <= level
                ),
            ];

        /// <summary>The cuts of the intro before a match, in order.</summary>
        /// <param name="match">1 league, 2 two-on-two, anything else neither.</param>
        /// <param name="schools">Of the user's starting members.</param>
        public IReadOnlyList<int> IntroCuts(int match, int level, int mainCharacter, IReadOnlyCollection<int> schools, Random dice)
        {
            var intro = tables.CLeagueBeforematchIntroMasterTable.Rows.LastOrDefault(row =>
                row.AverageCooperationLv >= 0 && row.AverageCooperationLv <= level && Serves(row.UseType, match)
            );
            if (intro == null)
                return [mainCharacter];
            int Cut(CLeagueBeforematchIntroGroupMaster step)
            {
                if (step.IntroCutGroupId == MainCharacterCut)
                    return mainCharacter;
                if (step.IntroGroupId == OneSchoolGroup && schools.Distinct().Count() == 1)
                    return OneSchoolCut + schools.First();
                var cuts = tables.CLeagueBeforematchIntroCutGroupMasterTable.FindByIntroCutGroupId(step.IntroCutGroupId);
                int cut = cuts.Count > 0 ? cuts[dice.Next(cuts.Count)].CutId : 0;
                return cut == 0 ? mainCharacter : cut;
            }
            return
            [
                .. tables
                    .CLeagueBeforematchIntroGroupMasterTable.FindByIntroGroupId(intro.IntroGroupId)
                    .OrderBy(step => step.Order)
                    .Select(Cut),
            ];
        }

        /// <summary>The part of its song's gauge that a cheer's score fills; 0 for a song that is unknown or has no notes.</summary>
        public float CalcCheerRateGauge(int musicId, int musicScore)
        {
            var music = tables.MusicMasterTable.FindById(musicId);
            int good = tables.LeagueSetting("cheer_notes_judgment_value_good", 1);
            float full = (music?.CheeringGaugeBase ?? 0) / 100f * (music?.NotesNum ?? 0) * good;
            return full > 0 ? musicScore / full : 0;
        }

        /// <summary>How a character of the locker room can react to a tap.</summary>
        public IReadOnlyList<CReactionLockerRoomMaster> LockerRoomReactions(int character) =>
            [.. tables.CReactionLockerRoomMasterTable.Rows.Where(row => row.CharacterId == character && row.PlayPoseType != NoPose)];

        /// <summary>How one character calls another.</summary>
        public CCharacterCallNameMaster? CallName(int caller, int called) =>
            int.TryParse($"{caller:D3}{called:D3}", out int id) ? tables.CCharacterCallNameMasterTable.FindById(id) : null;
    }

    static bool Serves(int useType, int match) => useType == match || useType == AnyMatch;
}
