namespace QV.Shell;

/// <summary>Reports how far new players get. No service is connected, so events are only logged.</summary>
public sealed class MyAttribution : Singleton<MyAttribution>
{
    bool isStarted;
    string userId = "";

    public void SetMyAttributionInfoSetting() => isStarted = true;

    /// <summary>Later events contain this id.</summary>
    public void AttributionSendUserId(string id) => userId = id;

    public void AttributionSendTutorial()
    {
        if (isStarted)
            App.Current.Log.Info($"Attribution: tutorial_end{(userId == "" ? "" : $" app_user_id={userId}")}");
    }
}
