using Performances;
using QV.Practice.UserData;

namespace QV.Practice;

/// <summary>The stored setting by which menus start by themselves.</summary>
public static class PracticeAutoModeController
{
    const string Key = "PracticeAutoMode";

    public static bool GetAutoModeState() => LocalPrefs.Instance.Get<int>(Key) == QVConstants.Practice.MODE_ENABLE;

    public static void SetAutoMode(bool isOn) =>
        LocalPrefs.Instance.Set(Key, isOn ? QVConstants.Practice.MODE_ENABLE : QVConstants.Practice.MODE_DISABLED);
}

/// <summary>The choices that auto mode makes for the player. Among equals the earlier one wins.</summary>
public static class PracticeAutoModeModel
{
    public static StartType GetStartTypeByMotivation() =>
        GetStartTypeByMotivation([
            .. from id in PracticeTmpIngameDeck.Instance.GetJoinCharaIdList()
            let character = PracticeUserDataChara.GetCharaByCharaId(id)
            where character != null
            select character.PracticeMotivationNum,
        ]);

    /// <param name="motivations">Of the joined characters, from the left.</param>
    public static StartType GetStartTypeByMotivation(int[] motivations) =>
        motivations switch
        {
            [var left, var right] => left >= right ? StartType.Left : StartType.Right,
            [var left, var middle, var right] => left >= Math.Max(middle, right) ? StartType.Left
            : middle >= right ? StartType.Center
            : StartType.Right,
            _ => StartType.Center,
        };

    public static void ReorganizeJoinCharaByMotivation(PracticeMotivationUp motivation)
    {
        var deck = PracticeTmpIngameDeck.Instance;
        int[] slots = MostMotivatedSlots(deck.GetUseDeckCharaList(), motivation.GetMotivation);
        deck.SetJoinCharaId(slots.ElementAtOrDefault(0), slots.ElementAtOrDefault(1), slots.ElementAtOrDefault(2));
    }

    /// <summary>The numbers of the filled slots of a set, the most motivated member first.</summary>
    public static int[] MostMotivatedSlots(IEnumerable<int> set, Func<int, int> motivationOf) =>
        [.. from slot in set.Index() where slot.Item > 0 orderby motivationOf(slot.Item) descending select slot.Index + 1];
}
