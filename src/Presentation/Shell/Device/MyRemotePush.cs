namespace QV.Shell;

/// <summary>Stores whether the player accepts the operator's notices. No push service is connected.</summary>
public sealed class MyRemotePush : Singleton<MyRemotePush>
{
    public const string KEY_TAG = "PushPermittion";
    bool isInitialized;

    public bool IsPermitted => PlayerPrefsUtility.Instance.GetString(KEY_TAG, "1") == "1";

    public void Init() => isInitialized = true;

    public void SetPermission(bool isActive)
    {
        Init();
        ChangePermission(isActive);
    }

    /// <summary>Does nothing before <see cref="Init"/>.</summary>
    public void ChangePermission(bool isActive)
    {
        if (isInitialized)
            PlayerPrefsUtility.Instance.SetString(KEY_TAG, isActive ? "1" : "0");
    }
}
