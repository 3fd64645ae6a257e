/*
 * Sorts the voices that play on home into the speech tables, working from the voice rows already
 * in the table set and not from content files, so those rows must be added before Build runs. Each
 * voice gives one speech row with its words, and Sort then adds the rows that say when it is
 * spoken. These reuse the voice's id both as their own id and as SpeechId, which ties them to the
 * speech row.
 */
using QV.MasterData;

namespace QV.World;

/// <summary>The lines that players say on home, by their occasions: the hour, waiting, a touch, the growth board, or a friend.</summary>
static class SpeechTables
{
    /// <summary>
    /// These numbers are stored both as the category and as the priority of a line, so changing one
    /// changes both. A line for a season gets 3 in each, above the 1 of general talk.
    /// </summary>
    const int General = 1;
    const int Hours = 2;
    const int Seasons = 3;
    const int SpecialDays = 4;

    /// <summary>
    /// The position in this array is stored, counted from 1: "morning" gives 1 and "midnight" 5.
    /// Reordering the words changes the stored numbers.
    /// </summary>
    static readonly string[] TimeZones = ["morning", "noon", "evening", "night", "midnight"];

    public static void Build(Content content, TableSet tables)
    {
        // The array fixes the list of voices before the loop starts to add rows to the same table
        // set.
        foreach (var voice in tables.Rows<CharacterVoiceMaster>().Where(v => v.PlayType == "Home").ToArray())
        {
            tables.Add(null, new CHomeSpeechMaster { Id = voice.Id, Speech = voice.VoiceWords });
            Sort(voice, tables);
        }
    }

    static void Sort(CharacterVoiceMaster voice, TableSet tables)
    {
        switch (voice.GeneralParam_1)
        {
            case "wait":
                tables.Add(
                    null,
                    new CHomeSpeechLeaveAloneMaster
                    {
                        Id = voice.Id,
                        CharacterId = voice.CharacterId,
                        Second = 30,
                        Priority = 1,
                        SpeechId = voice.Id,
                    }
                );
                break;
            case "anim2d":
                tables.Add(
                    null,
                    new CHomeSpeechAnim2dTouchMaster
                    {
                        Id = voice.Id,
                        CharacterId = voice.CharacterId,
                        BodyPart = 1,
                        SpeechId = voice.Id,
                    }
                );
                break;
            // Both parameters must be whole numbers here, since int.Parse throws on anything else.
            case "combination":
                tables.Add(
                    null,
                    new CHomeSpeechCombinationMaster
                    {
                        Id = voice.Id,
                        CombinationId = int.Parse(voice.GeneralParam_2),
                        Level = int.Parse(voice.GeneralParam_3),
                        Priority = 1,
                        SpeechId = voice.Id,
                    }
                );
                break;
            case "birthday":
                AddOccasion(voice, SpecialDays, 102, tables);
                break;
            // The number before the first slash is added to 200, so a parameter "4/1" gives 204.
            // Without a slash the whole text is parsed.
            case "term":
                AddOccasion(voice, Seasons, 200 + int.Parse(voice.GeneralParam_2.Split('/')[0]), tables);
                break;
            case "timezone":
                AddOccasion(voice, Hours, Array.IndexOf(TimeZones, voice.GeneralParam_2) + 1, tables);
                break;
            case "talk":
                AddOccasion(voice, General, 0, tables);
                // Also said by players whose growth board is half open.
                tables.Add(
                    null,
                    new CHomeSpeechCharacterBoardMaster
                    {
                        Id = voice.Id,
                        CharacterId = voice.CharacterId,
                        BoardProcessPercent = 50,
                        Priority = 1,
                        SpeechId = voice.Id,
                    }
                );
                break;
            // A voice with any other first parameter, or none, still gets a row as general talk,
            // so a new occasion needs its own case to be told apart.
            default:
                AddOccasion(voice, General, 0, tables);
                break;
        }
    }

    static void AddOccasion(CharacterVoiceMaster voice, int category, int time, TableSet tables) =>
        tables.Add(
            null,
            new CHomeSpeechCharacterMaster
            {
                Id = voice.Id,
                CharacterId = voice.CharacterId,
                CategoryId = category,
                Priority = category,
                TimeParamId = time,
                SpeechId = voice.Id,
            }
        );
}
