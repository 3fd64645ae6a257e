using R3;

namespace QV.Common;

public static class GameConfig
{
    /// <summary>The player's choices of image quality. The numbers are stored in the preferences.</summary>
    public enum EScreenSizeSetting
    {
        Low3 = -10,
        Low2 = 0,
        Low = 10,
        Medium = 20,
        High = 30,

        /// <summary>The resolution of the window.</summary>
        Native = 40,
    }

    /// <summary>The player's choices of frame rate for matches and drills. The numbers are stored in the preferences.</summary>
    public enum GameFps
    {
        _30 = 30,
        _60 = 60,
    }

    /// <summary>The levels of edge smoothing in the developers' options.</summary>
    public enum EMSAALabel
    {
        Disable,
        x2,
        x4,
        x8,
    }

    public const GameFps DEFAULT_INGAMEFPS_SETTING = GameFps._60;
    public const EScreenSizeSetting DEFAULT_SCREESIZE_SETTING = EScreenSizeSetting.High;
}

/// <summary>
/// Controls the frame rate and the resolution of the 3D world. The interface is always drawn in the window's resolution, so that texts stay
/// sharp.
/// </summary>
public static class ScreenController
{
    const string PLAYERPREFS_SCREENSIZE_KEY = "DEVICE_SCREENSIZE_SETTING";
    const string PLAYERPREFS_INGAMEFPS_KEY = "DEVICE_INGAMEFPS_SETTING";

    /// <summary>The largest width; more would cost time without a visible gain.</summary>
    const float LimitScreenWidth = 1600;
    static readonly Dictionary<GameConfig.EScreenSizeSetting, float> Factors = new()
    {
        [GameConfig.EScreenSizeSetting.Low3] = 0.6f,
        [GameConfig.EScreenSizeSetting.Low2] = 0.7f,
        [GameConfig.EScreenSizeSetting.Low] = 0.8f,
        [GameConfig.EScreenSizeSetting.Medium] = 0.9f,
        [GameConfig.EScreenSizeSetting.High] = 1,
    };

    sealed class Held
    {
        public readonly Subject<(int Width, int Height)> Changes = new();
        public (int Width, int Height) Size;
        public GameConfig.EScreenSizeSetting Setting;
        public GameConfig.GameFps InGameFps = GameConfig.DEFAULT_INGAMEFPS_SETTING;
    }

    /// <summary>The frame rate that matches and drills pass to <see cref="SetFps"/>.</summary>
    public static GameConfig.GameFps InGameFps
    {
        get => App.Current.Single<Held>().InGameFps;
        set => App.Current.Single<Held>().InGameFps = value;
    }

    /// <summary>Applies the player's choices, and adapts the resolution when the window changes.</summary>
    public static void InitializeScreenSize()
    {
        ApplyScreenSizeSetting(CurrentScreenSizeSetting(), updatePlayerPrefs: true);
        App.Current.Drawing.Resized += Fit;
        InGameFps = CurrentInGameFpsSetting();
    }

    public static GameConfig.GameFps CurrentInGameFpsSetting()
    {
        var stored = (GameConfig.GameFps)PlayerPrefsUtility.Instance.GetInt(PLAYERPREFS_INGAMEFPS_KEY, 0);
        return Enum.IsDefined(stored) ? stored : GameConfig.DEFAULT_INGAMEFPS_SETTING;
    }

    /// <summary>Stores the choice. The current frame rate changes only at the next <see cref="SetFps"/>.</summary>
    public static void ApplyInGameFpsSetting(GameConfig.GameFps fps, bool updatePlayerPrefs)
    {
        if (!Enum.IsDefined(fps))
            return;
        if (updatePlayerPrefs)
            PlayerPrefsUtility.Instance.SetInt(PLAYERPREFS_INGAMEFPS_KEY, (int)fps);
        InGameFps = fps;
    }

    /// <summary>Sets the frame rate and returns the previous one, which the caller restores at its end.</summary>
    public static int SetFps(int fps)
    {
        int before = App.Current.FrameRate;
        App.Current.FrameRate = fps;
        return before;
    }

    public static GameConfig.EScreenSizeSetting CurrentScreenSizeSetting()
    {
        const GameConfig.EScreenSizeSetting start = GameConfig.DEFAULT_SCREESIZE_SETTING;
        var stored = (GameConfig.EScreenSizeSetting)PlayerPrefsUtility.Instance.GetInt(PLAYERPREFS_SCREENSIZE_KEY, (int)start);
        return Enum.IsDefined(stored) ? stored : start;
    }

    public static void ApplyScreenSizeSetting(GameConfig.EScreenSizeSetting setting, bool updatePlayerPrefs)
    {
        if (!Enum.IsDefined(setting))
            return;
        if (updatePlayerPrefs)
            PlayerPrefsUtility.Instance.SetInt(PLAYERPREFS_SCREENSIZE_KEY, (int)setting);
        App.Current.Single<Held>().Setting = setting;
        Fit();
    }

    /// <summary>Fires the resolution of the 3D world when the setting or the window changes it.</summary>
    public static Observable<(int Width, int Height)> OnChangeResolutionAsObservable() => App.Current.Single<Held>().Changes;

    static void Fit()
    {
        var held = App.Current.Single<Held>();
        float sharpness = Factors.TryGetValue(held.Setting, out float factor) ? factor * Math.Min(LimitScreenWidth / Screen.Width, 1) : 1;
        App.Current.Drawing.World.Sharpness = sharpness;
        var size = ((int)(Screen.Size.X * sharpness + 0.5f), (int)(Screen.Size.Y * sharpness + 0.5f));
        if (size != held.Size)
            held.Changes.OnNext(held.Size = size);
    }
}
