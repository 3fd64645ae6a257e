using R3;

namespace QV;

/// <summary>The marks on menu and footer that tell what waits behind them.</summary>
public sealed class MenuBadges(SlideMenu menu, HomeFooter footer) : Component
{
    HomeVoiceDataReader? voiceDataReader;

    /// <summary>Every answer of the server tells counts; some are only the sign to count anew.</summary>
    public void Listen()
    {
        On(ProxyBase.OnFriendBadge, OnUpdateFriendBadge);
        On(ProxyBase.OnPresentCount, SetPresentBadge);
        On(ProxyBase.OnStoryBadge, SetStoryBadge);
        CountAfter(ProxyBase.OnMissionBadge, 1, () => SetMissionBadge(QVConstants.Mission.GetMissionCompleteCount()));
        CountAfter(ProxyBase.OnPassChatBadge, 2, () => SetPassChatBadge(QVConstants.PassChat.GetUnreadPassChatMessageCount()));
        CountAfter(ProxyBase.OnCharacterTopBadge, 3, () => SetCharacterTopBadge(QVConstants.App.CardAlbum.IsNewBadge()));
    }

    /// <summary>Counts some frames later: the one that shows an answer has enough to do. Signs that come meanwhile share the count.</summary>
    void CountAfter(Observable<bool> sign, int frames, Action count)
    {
        bool isDue = false;
        On(
            sign,
            () =>
            {
                if (isDue)
                    return;
                isDue = true;
                Run(async token =>
                {
                    await Wait.Frames(frames, token);
                    isDue = false;
                    count();
                });
            }
        );
    }

    /// <summary>Home's lines speak of what waits behind the footer's badges.</summary>
    public void SetVoiceDataReader(HomeVoiceDataReader? reader) => voiceDataReader = reader;

    public void SetPresentBadge(int amount)
    {
        footer.SetPresentBadge(amount);
        voiceDataReader?.IsPresent = amount > 0;
    }

    public void SetMissionBadge(int amount) => footer.SetMissionBadge(amount);

    public void SetPassChatBadge(int amount) => footer.SetPassChatBadge(amount);

    public void SetStoryBadge(bool isView) => menu.SetStoryBadge(isView);

    public void SetScoutBadge(bool isView) => menu.SetScoutBadge(isView);

    public void SetCharacterTopBadge(bool isView) => menu.SetCharacterTopBadge(isView);

    public void OnUpdateFriendBadge(bool isFriendBadge)
    {
        QVConstants.Option.Friend.SetIsFriendBadge(isFriendBadge);
        SetOptionBadge();
    }

    public void SetOptionBadge() =>
        menu.SetOptionBadge(
            QVConstants.Option.Friend.GetIsFriendBadge()
                || QVConstants.Option.Exchange.GetIsExchangeBadge()
                || QVConstants.Gallery.GetGalleryIsNew()
        );
}
