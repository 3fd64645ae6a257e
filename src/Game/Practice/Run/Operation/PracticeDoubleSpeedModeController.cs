namespace QV.Practice;

/// <summary>The stored setting by which a run plays faster, and the time scale that follows from it.</summary>
public static class PracticeDoubleSpeedModeController
{
    const string Key = "PracticeDoubleSpeedMode";

    sealed class Speed
    {
        public float Factor = 2;
    }

    /// <summary>The factor; only the developers' panel changes it.</summary>
    public static float TestDoubleSpeed
    {
        get => App.Current.Single<Speed>().Factor;
        set => App.Current.Single<Speed>().Factor = value;
    }

    public static bool GetDoubleSpeedModeState() => LocalPrefs.Instance.Get<int>(Key) == QVConstants.Practice.MODE_ENABLE;

    public static void SetDoubleSpeedMode(bool isOn) =>
        LocalPrefs.Instance.Set(Key, isOn ? QVConstants.Practice.MODE_ENABLE : QVConstants.Practice.MODE_DISABLED);

    public static void ToReflectDoubleSpeed() => Time.Scale = GetDoubleSpeedModeState() ? TestDoubleSpeed : 1;

    public static void Suspend() => Time.Scale = 0;

    public static void FinishDoubleSpeedMode() => Time.Scale = 1;
}
