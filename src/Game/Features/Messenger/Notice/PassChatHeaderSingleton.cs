using QV.Home;
using static QV.QVConstants.PassChat;

namespace QV.PassChat;

/// <summary>Remembers that characters have written, and shows the banner when the screen allows it.</summary>
public sealed class PassChatHeaderSingleton(ButtonLoadPassChat buttonLoadPassChat) : Component, IFrame
{
    const float DurationShowOrHide = 0.3f;
    const float DurationShowing = 3.5f;

    (string Text, EHeaderType Type)? pending;
    (string Text, EHeaderType Type)? postponed;
    EHeaderType headerType;
    Tween? animationSequence;

    /// <summary>The banner is built at its first use.</summary>
    public PassChatHeader Header => field ??= MakeHeader();

    protected override void OnCreated()
    {
        On(ProxyBase.OnPassChatIdUpdate, GetNewsPassChatFromApiData);
        // What one player was written is not told to the next.
        On(ProxyBase.OnPlayerForgotten, ForgetMessages);
        // The messenger marks all unread messages itself.
        On(buttonLoadPassChat.BeforeOpenPassChatSubjectAsObservable, ForgetMessages);
    }

    void ForgetMessages()
    {
        pending = null;
        postponed = null;
        UiHooks.Current.IsPassChatPlaying = animationSequence is { IsPlaying: true };
    }

    /// <summary>Only the first id counts: a character, 0 for a notice without a name, -1 for the player's birthday.</summary>
    public void GetNewsPassChatFromApiData(int[] characterIds)
    {
        if (characterIds is not [var id, ..])
            return;
        UiHooks.Current.IsPassChatPlaying = true;
        pending = id switch
        {
            -1 => (Text("PASSCHAT_HEADER_BIRTHDAY_MESSAGE"), EHeaderType.Birthday),
            0 => (Text("PASSCHAT_HEADER_MESSAGE"), EHeaderType.Match),
            _ => (
                DatabaseManager.Instance.CharacterMasterTable.FindById(id)?.FullName + Text("PASSCHAT_HEADER_MESSAGE"),
                EHeaderType.Character
            ),
        };
    }

    public void NotifyIfHasMessage()
    {
        // Nobody could tap it in the tutorial. Home tells it afterwards.
        if (UserProxy.IsTutorial || pending is not var (text, type))
            return;
        pending = null;
        SetMessageAndShow(text, type);
    }

    static bool IsWindowOpen => QVSystemScene.GetInstance()?.PassChatButton is { IsActivePassChat: true };
    static bool IsGuided =>
        QVSystemScene.GetInstance() is { IsTutorialRunning: true } || Practice.PracticeTutorialController.Instance.IsResultTutorialPlay;

    /// <summary>The chat window would open unseen below a question or a large card, or close again with a loading screen.</summary>
    static bool IsPlaceCovered =>
        SceneTransitioner.Instance.CurrentMainScene is Loading.LoadingBase
        || Screen.ObjectAt(Screen.Size / 2)?.Canvas?.Order is > CanvasOrder.Messenger and not (CanvasOrder.Tutorial or CanvasOrder.Cover);

    static bool HasPlace =>
        UiHooks.Current is { Celebrations: 0, IsMissionNoticeShown: false }
        && !IsWindowOpen
        && !IsGuided
        && !PracticeSceneFadeManager.Instance.IsFading
        && !IsPlaceCovered;

    public void SetMessageAndShow(string message, EHeaderType type = EHeaderType.Match)
    {
        if (!HasPlace)
        {
            postponed = (message, type);
            UiHooks.Current.IsPassChatPlaying = true;
            return;
        }
        headerType = type;
        Header.Object.IsActive = true;
        Header.TapArea.IsInteractable = true;
        UiHooks.Current.IsPassChatPlaying = true;
        Header.SetMessageData(message);
        Play(Tween.Sequence().Append(Header.PlayShowAnimation(DurationShowOrHide)).Gap(DurationShowing));
    }

    /// <summary>
    /// Hides the banner during a celebration, or where the player could not read in the chat window, and shows it again afterwards. Closes
    /// it when the player opens the window.
    /// </summary>
    public void Frame()
    {
        if (animationSequence is { IsPlaying: true } banner && Header.TapArea.IsInteractable)
        {
            if (UiHooks.Current.Celebrations > 0 || (!IsWindowOpen && IsPlaceCovered))
            {
                banner.Kill();
                Header.Vanish();
                postponed = (Header.Message, headerType);
            }
            else if (IsWindowOpen)
                SlideOut();
        }
        else if (postponed is var (text, type) && HasPlace)
        {
            postponed = null;
            SetMessageAndShow(text, type);
        }
    }

    void SlideOut()
    {
        Header.TapArea.IsInteractable = false;
        Play(Tween.Sequence());
    }

    /// <summary>Hides the banner after these steps, and lets the missions' notice go on.</summary>
    void Play(Sequence before)
    {
        animationSequence?.Kill();
        animationSequence = before
            .Append(Header.PlayHideAnimation(DurationShowOrHide))
            .RealTime()
            .OnComplete(() =>
            {
                Header.Object.IsActive = false;
                UiHooks.Current.IsPassChatPlaying = false;
            })
            .Start();
    }

    PassChatHeader MakeHeader()
    {
        var header = new PassChatHeader();
        Object.AddChild(header.Open());
        OnTap(header.TapArea, SwitchTransition);
        return header;
    }

    async Task SwitchTransition()
    {
        if (Practice.PracticeTutorialController.Instance.IsResultTutorialPlay || !ButtonLoadPassChat.CanOpen)
            return;
        SlideOut();
        if (headerType != EHeaderType.Birthday)
            buttonLoadPassChat.OnActionClick();
        else if (await QVSystemScene.GetInstance()!.MayLeave())
            await Go(SceneConstants.STORY_PASS_CHAT);
    }
}
