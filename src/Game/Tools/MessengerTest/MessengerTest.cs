/*
 * Tries the messenger with content made up here. The view is a grid of five buttons, and the
 * presenter wires them in Initialize. Three of them lead to the same ButtonLoadPassChat: its own
 * button, PlayScript with a sample script, and ShowReplies, which adds messages to the open
 * window. The other two show the header's notice, with a text or a picture.
 */
using System.Text;
using QV.Home;
using QV.PassChat;

namespace QV.Tools;

public sealed class MessengerTestView : SceneView
{
    public readonly QVButton Messenger = Button("Messenger", "チャット", "chat"),
        Script = Button("Script", "写真つきの台本", "camera"),
        Replies = Button("Replies", "返信とフェード", "edit"),
        Notice = Button("Notice", "新着のおしらせ", "bell"),
        PictureNotice = Button("PictureNotice", "絵のおしらせ", "bell");

    protected override SceneObject Build() =>
        Page("MessengerTest", Grid(2, new(540, 108), 30, Messenger, Script, Replies, Notice, PictureNotice));
}

/// <summary>Shows what the messenger can do beyond the game's own chats: large pictures, many members, the player's bubbles.</summary>
public sealed class MessengerTest(MessengerTestView view) : MenuSceneBase
{
    /// <summary>
    /// The ids tie the lines together: 2dShow names the small picture and, as its still, the large
    /// one, both declared at the top.
    /// </summary>
    const string Sample = """
        [2d id=small path=Image/ADV/Background/pier passChatStillSize=320,180 passChatType=1]
        [2d id=large path=Image/ADV/Background/pier passChatStillSize=1920,1080]
        [passChatName id=minato]
        <ruby><r=なぎ.はま>凪.浜</r></ruby>の写真です
        [passChatName id=minato]
        [2dShow id=small still=large]
        [passChatName id=riku]
        [ComicIconParticle path=Particle/ADV/manpu_01_loop]
        """;

    /// <summary>
    /// Null until Initialize, which sets it before it wires the handlers that use it.
    /// </summary>
    ButtonLoadPassChat chat = null!;

    static PassChatHeaderSingleton Notices => App.Current.Scenes.Find<PassChatHeaderSingleton>()!;

    protected override Task Initialize()
    {
        chat = Object.Add(new ButtonLoadPassChat(view.Messenger));
        OnTap(view.Script, PlayScript);
        OnTap(view.Replies, ShowReplies);
        OnTap(view.Notice, static () => Notices.SetMessageAndShow(Text("PASSCHAT_HEADER_MESSAGE")));
        Object.Add(new PassChatAdvButton(view.PictureNotice)).SetOnClickListener(ShowPictureNotice);
        return Task.CompletedTask;
    }

    async Task PlayScript()
    {
        var (converter, setter) = (PassChatTextConverter.Instance, new PassChatAdvModeSetter(view.Script.Text));
        // Awaited first, because GetPassChatDataList below returns what the converter has read.
        await converter.ReadTextFile(new("sample", Encoding.UTF8.GetBytes(Sample)), Lifetime);
        setter.CreatePassChatStartMessageList([new() { Message = "放課後", IsNoUseCharInfo = true }]);
        // Range(3, 8) means eight ids from 3 on, so members 3 to 10 each add one message after the
        // script's own.
        setter.CreatePassChatMessageList(
            converter
                .GetPassChatDataList()
                .Concat(Enumerable.Range(3, 8).Select(static id => new PassChatAdvCellData { CharaId = id, Message = "いいね" }))
        );
        await chat.Open(setter, Lifetime);
    }

    async Task ShowReplies()
    {
        // The task is kept and awaited further down, since the replies have to be added while the
        // visit goes on.
        var visit = chat.Open(new(view.Replies.Text), Lifetime);
        // The window is looked up after the cross-fade has finished; the lookup expects it to
        // exist by then.
        await Wait.While(static () => LoadTemplateCrossFadeSingleton.Instance.IsRunning, Lifetime);
        var window = App.Current.Scenes.Find<PassChatView>()!;
        // Off while messages and fades are played, and on again after the visit has ended.
        window.MessageListView.MessageListInteractive = false;
        window.MessageListView.AddNewMessage(
            new(2, "おにぎり十個でいける！", isProtect: true, isNoUseCharInfo: false, isShowProtectIcon: true),
            false,
            true
        );
        // Shows the player's own bubble, in contrast to the member's message above.
        window.MessageListView.AddNewMessage(new(0, "十個は多いと思う", false, false, false), isUserMessage: true, isAnimation: true);
        // The two fades are awaited in turn, so the chat is gone before it comes back.
        await window.AnimationPlayer.PlayExitChatFade().Play(Lifetime);
        await window.AnimationPlayer.PlayEnterChatFade().Play(Lifetime);
        await visit;
        window.MessageListView.MessageListInteractive = true;
    }

    static void ShowPictureNotice()
    {
        // Shows the header with an empty text, and then gives it the picture in place of words.
        Notices.SetMessageAndShow("");
        Notices.Header.SetPictureData(Parts.Mascot());
    }
}
