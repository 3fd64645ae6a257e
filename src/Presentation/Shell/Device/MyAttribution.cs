namespace QV.Shell;

/// <summary>Reports how far new players come. No service is connected: an event is a line in the log.</summary>
public sealed class MyAttribution : Singleton<MyAttribution>
{
    bool isStarted;
    string userId = "";

    public void SetMyAttributionInfoSetting() => isStarted = true;

    /// <summary>Later events carry the id.</summary>
    public void AttributionSendUserId(string id) => userId = id;

    public void AttributionSendTutorial()
    {
        if (isStarted)
            App.Current.Log.Info($"Attribution: tutorial_end{(userId == "" ? "" : $" app_user_id={userId}")}");
    }
}
