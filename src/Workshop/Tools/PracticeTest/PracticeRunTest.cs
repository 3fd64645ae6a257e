/*
 * Starts a practice course with one button and sets the factor of the fast mode. StartCourse saves
 * the deck, asks for the start with fixed menus, and changes to the menu sequence once both calls
 * have succeeded. The speed controls are independent of this: slider and text field follow each
 * other, and their factor reaches PracticeDoubleSpeedModeController when the apply button is
 * tapped.
 */
using System.Globalization;
using QV.Practice;
using QV.Practice.Api;
using QV.Practice.UserData;

namespace QV.Tools;

/// <summary>For developers: starts a course without the locker room, and changes the speed of its fast mode.</summary>
public sealed class PracticeRunTestView : SceneView
{
    public readonly QVButton Start = Button("StartCourse", "練習開始", kind: Kind.Go);
    readonly TestAdjustDoubleSpeed speed = new();

    protected override SceneObject Build() =>
        Page("PracticeRunTest", speed.At(Center, 0, 120, 1080, 96), Start.At(Center, 0, -90, 360, 96));
}

public sealed class PracticeRunTest(PracticeRunTestView view) : MenuSceneBase
{
    static readonly int[] Menus = [7101, 7102, 7108];
    static readonly int[] Items = [3000001, 3000002, 3000003];

    protected override Task Initialize()
    {
        OnTap(view.Start, StartCourse);
        return Task.CompletedTask;
    }

    public async Task StartCourse()
    {
        var set = PracticeUserDataDeck.GetPracticeDeck(QVConstants.Practice.USE_INGAME_DECK_NUMBER);
        // Only items that the player owns are sent. With 3000001 and 3000003 in the bag, those two
        // remain; with none of them, the array is empty and the course is still asked for.
        int[] held = Array.FindAll(Items, static id => PracticeUserDataItem.GetHaveCnt(id) > 0);
        // The order matters: && asks for the start only after the deck has been saved. If either
        // call returns false, the scene stays as it is.
        if (
            await PracticeApiDataManager.SaveDeck(set, Lifetime) && await PracticeApiDataManager.PracticeStart(Menus, held, false, Lifetime)
        )
            await Object
                .Add(new PracticeMenuSequenceTransitionScene())
                .StartTransitionScene(SceneConstants.PRACTICE_MENU_SEQUENCE, PracticeTransition.Mode.NEXT);
    }
}

sealed class TestAdjustDoubleSpeed : SceneView
{
    readonly Slider adjustDoubleSpeed = Slider("Speed", PracticeDoubleSpeedModeController.TestDoubleSpeed, 1, 8);
    readonly InputField doubleSpeed = Input("SpeedText", "倍速の倍率");
    readonly QVButton applyBtn = Button("Apply", "適用");

    protected override SceneObject Build()
    {
        // Each control sets the other one silently, so a change does not come back as a new event.
        // The invariant culture writes a decimal point, which is what Factor expects when it reads
        // the text.
        On(adjustDoubleSpeed.Changes, value => doubleSpeed.SetSilently(value.ToString("0.0", CultureInfo.InvariantCulture)));
        On(doubleSpeed.Changes, () => adjustDoubleSpeed.SetSilently(Factor));
        OnTap(applyBtn, Apply);
        return Across(36, adjustDoubleSpeed.WithSize(480, 60), doubleSpeed.WithSize(270, 78), applyBtn.WithSize(210, 78));
    }

    /// <summary>
    /// The typed number wins if it is above 0 and at most 100; otherwise the slider's value counts.
    /// So "12.5" gives 12.5, although the slider is made for 1 to 8, while "0", "abc" or an empty
    /// field leave the slider's value in force.
    /// </summary>
    float Factor =>
        float.TryParse(doubleSpeed.Text, CultureInfo.InvariantCulture, out float typed) && typed is > 0 and <= 100
            ? typed
            : adjustDoubleSpeed.Value;

    void Apply()
    {
        PracticeDoubleSpeedModeController.TestDoubleSpeed = Factor;
        PracticeDoubleSpeedModeController.ToReflectDoubleSpeed();
    }
}
