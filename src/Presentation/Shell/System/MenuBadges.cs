using R3;

namespace QV;

/// <summary>The badges on the menu and the footer, such as the number of unread messages.</summary>
public sealed class MenuBadges(SlideMenu menu, HomeFooter footer) : Component
{
    HomeVoiceDataReader? voiceDataReader;

    /// <summary>Updates the badges after the server's answers. Some answers contain the number; after the others it is counted here.</summary>
    public void Listen()
    {
        On(ProxyBase.OnFriendBadge, OnUpdateFriendBadge);
        On(ProxyBase.OnPresentCount, SetPresentBadge);
        On(ProxyBase.OnStoryBadge, SetStoryBadge);
        CountAfter(ProxyBase.OnMissionBadge, 1, () => SetMissionBadge(QVConstants.Mission.GetMissionCompleteCount()));
        CountAfter(ProxyBase.OnPassChatBadge, 2, () => SetPassChatBadge(QVConstants.PassChat.GetUnreadPassChatMessageCount()));
        CountAfter(ProxyBase.OnCharacterTopBadge, 3, () => SetCharacterTopBadge(QVConstants.App.CardAlbum.IsNewBadge()));
    }

    /// <summary>Counts some frames later, so that the frame that shows an answer is not delayed. Signals in the meantime share one count.</summary>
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

    /// <summary>Sets the reader of home's spoken lines, which mention waiting presents.</summary>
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
