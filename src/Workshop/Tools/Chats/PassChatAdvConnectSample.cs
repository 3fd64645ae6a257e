using QV.Home;
using QV.PassChat;

namespace QV.Tools;

/// <summary>Gives a chat button a script made of lines, anew at each tap.</summary>
public sealed class PassChatAdvConnectSample : Component
{
    public required string Title { get; init; }

    /// <summary>These are there when the chat opens.</summary>
    public required IReadOnlyList<PassChatAdvCellData> TestStartAdvCellData { get; init; }

    /// <summary>Each tap adds one of these.</summary>
    public required IReadOnlyList<PassChatAdvCellData> TestPlayAdvCellData { get; init; }
    public required ButtonLoadPassChat ButtonLoadPassChat { get; init; }

    protected override void OnStarted() =>
        On(
            ButtonLoadPassChat.BeforeOpenPassChatSubjectAsObservable,
            _ =>
            {
                var setter = new PassChatAdvModeSetter(Title);
                setter.CreatePassChatMessageList(TestPlayAdvCellData);
                setter.CreatePassChatStartMessageList(TestStartAdvCellData);
                ButtonLoadPassChat.AdvModeSetter = setter;
            }
        );
}
