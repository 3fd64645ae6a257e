using QV.MasterData;

namespace QV.Rules;

/// <summary>Rules for the cheering in matches.</summary>
public static class MatchRules
{
    extension(IMasterTables tables)
    {
        /// <summary>The fraction of the song's gauge for a score; 0 for a song that is unknown or has no notes.</summary>
        public float CalcCheerRateGauge(int musicId, int musicScore)
        {
            var music = tables.MusicMasterTable.FindById(musicId);
            int good = tables.LeagueSetting("cheer_notes_judgment_value_good", 1);
            float full = (music?.CheeringGaugeBase ?? 0) / 100f * (music?.NotesNum ?? 0) * good;
            return full > 0 ? musicScore / full : 0;
        }
    }
}
