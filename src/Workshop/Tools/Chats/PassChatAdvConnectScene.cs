/*
 * Offers five buttons that drive the messenger with made-up content. Initialize converts the
 * sample script first, then gives its lines to a PassChatAdvConnectSample, which builds a fresh
 * script for the second button at each tap. The converter is a shared instance that holds its
 * result, so the lines are fetched right after the read. ShowReplies instead opens a chat and adds
 * messages to its window from outside, and the two notices go through the header that Notices
 * finds.
 */
using System.Text;
using QV.Home;
using QV.PassChat;

namespace QV.Tools;

public sealed class PassChatAdvConnectView : SceneView
{
    public readonly QVButton Messenger = Button("Messenger", "チャット", "chat");
    public readonly QVButton Script = Button("Script", "写真つきの台本", "camera");
    public readonly QVButton Replies = Button("Replies", "返信とフェード", "edit");
    public readonly QVButton Notice = Button("Notice", "新着のお知らせ", "bell");
    public readonly QVButton PictureNotice = Button("PictureNotice", "絵のお知らせ", "bell");

    protected override SceneObject Build() =>
        Page("PassChatAdvConnect", Grid(2, new(540, 108), 30, Messenger, Script, Replies, Notice, PictureNotice));
}

/// <summary>Shows features of the messenger that the game's own chats do not use: large pictures, many members, the player's bubbles.</summary>
public sealed class PassChatAdvConnectScene(PassChatAdvConnectView view) : ToolScene("チャットの見本")
{
    /// <summary>
    /// Both 2d tags name the same picture under different ids and still sizes, 320 by 180 and 1920
    /// by 1080. The 2dShow tag further down refers to both ids.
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

    ButtonLoadPassChat chat = null!;

    /// <summary>
    /// Searched for at each use and not kept. The header must be among the loaded scenes.
    /// </summary>
    static PassChatHeaderSingleton Notices => App.Current.Scenes.Find<PassChatHeaderSingleton>()!;

    protected override async Task Initialize()
    {
        await base.Initialize();
        // Set before the reply button is bound below, since ShowReplies opens its chat through
        // this field.
        chat = Object.Add(new ButtonLoadPassChat(view.Messenger));
        var converter = PassChatTextConverter.Instance;
        await converter.ReadTextFile(new("sample", Encoding.UTF8.GetBytes(Sample)), Lifetime);
        // The script's lines are followed by one message each from the characters 3 to 10, as
        // Range(3, 8) yields eight ids.
        Object.Add(
            new PassChatAdvConnectSample
            {
                Title = view.Script.Text,
                TestStartAdvCellData = [new() { Message = "放課後", IsNoUseCharInfo = true }],
                TestPlayAdvCellData =
                [
                    .. converter.GetPassChatDataList(),
                    .. Enumerable.Range(3, 8).Select(static id => new PassChatAdvCellData { CharaId = id, Message = "いいね" }),
                ],
                ButtonLoadPassChat = Object.Add(new ButtonLoadPassChat(view.Script)),
            }
        );
        OnTap(view.Replies, ShowReplies);
        OnTap(view.Notice, static () => Notices.SetMessageAndShow(Text("PASSCHAT_HEADER_MESSAGE")));
        Object.Add(new PassChatAdvButton(view.PictureNotice)).SetOnClickListener(ShowPictureNotice);
    }

    async Task ShowReplies()
    {
        // The visit is not awaited yet, because the steps below have to run while the chat is
        // open. Its task is awaited only after the fades.
        var visit = chat.Open(new(view.Replies.Text), Lifetime);
        // The window is looked up and filled only after the cross-fade has ended.
        await Wait.While(static () => LoadTemplateCrossFadeSingleton.Instance.IsRunning, Lifetime);
        var window = App.Current.Scenes.Find<PassChatView>()!;
        window.MessageListView.MessageListInteractive = false;
        window.MessageListView.AddNewMessage(
            new(2, "おにぎり十個でいける！", isProtect: true, isNoUseCharInfo: false, isShowProtectIcon: true),
            false,
            true
        );
        // The same call as above, but with isUserMessage true, which makes this the player's side
        // of the talk.
        window.MessageListView.AddNewMessage(new(0, "十個は多いと思う", false, false, false), isUserMessage: true, isAnimation: true);
        await window.AnimationPlayer.PlayExitChatFade().Play(Lifetime);
        await window.AnimationPlayer.PlayEnterChatFade().Play(Lifetime);
        await visit;
        window.MessageListView.MessageListInteractive = true;
    }

    /// <summary>
    /// The picture is set on the header after the call that shows the notice.
    /// </summary>
    static void ShowPictureNotice()
    {
        Notices.SetMessageAndShow("");
        Notices.Header.SetPictureData(Parts.Mascot());
    }
}
