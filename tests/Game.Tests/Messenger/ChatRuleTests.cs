/*
 * Checks two parts of the chat: turning script lines into bubbles, and protecting messages.
 * ChatScriptReader takes the lines one by one, each with the line after it, and gives its bubbles
 * on Finish. PassChatModel gathers changes of protection and offers only the difference as
 * PendingProtection.
 */
using QV.PassChat;

namespace Game.Tests;

public sealed class ChatRuleTests
{
    /// <summary>A script's lines are parted by ";". A bubble is told as speaker, colon, and its text or its picture.</summary>
    [Theory]
    [InlineData("[passChatName id=riku];あ;{い};;う", "2:あ/い/ -:う/")]
    [InlineData("[passChatName id=riku];あ;…！", "2:あ/ -:…！/")]
    [InlineData("あ;[passChatName id=riku];い", "2:あ/い/")]
    [InlineData("[passChatName id=Riku];あ;/// note;//;words [aside]", "0:あ/ -:///")]
    [InlineData(
        "[passChatName id=riku];あ;[2dShow id=a path=one];[2dShow id=a path=two];[2dShow id=b]",
        "2:あ/ -:one_png -:one_png -:_png"
    )]
    [InlineData("[2d id=big path=large];[passChatName id=riku];[2dShow id=a path=one still=big];あ", "2:one_pnglarge_png 2:あ/")]
    [InlineData("[passChatName id=riku];あ;[sweat]", "2:Image/ADV/Manpu/adv_manpu_03 2:あ/")]
    public void A_script_becomes_bubbles(string script, string bubbles)
    {
        // A macro stands for a whole command. The particle path it names ends up as the picture
        // "adv_manpu_03" in the last case.
        var macros = new Dictionary<string, string> { ["[sweat]"] = "[ComicIconParticle path=Particle/ADV/manpu_03_loop]" };
        // The lookup is case-sensitive: "Riku" gives 0, not 2.
        var reader = new ChatScriptReader(macros, static key => key == "riku" ? 2 : 0);
        string[] lines = script.Split(';');
        // The last line has no successor and gets null.
        foreach (var (i, line) in lines.Index())
            reader.Read(line, lines.ElementAtOrDefault(i + 1));

        // Finish must come after the last Read. A "-" marks a bubble without speaker info, and
        // line breaks are told as "/".
        var told = reader
            .Finish()
            .Select(static b =>
                $"{(b.IsNoUseCharInfo ? "-" : b.CharaId)}:{b.Message.Replace('\n', '/')}{b.PictureResourcesPath}{b.StillResourcesPath}"
            );
        Assert.Equal(bubbles, string.Join(' ', told));
    }

    [Fact]
    public void Only_real_changes_of_protection_are_sent_and_the_101st_is_refused()
    {
        var model = new PassChatModel();
        // Messages 0 to 99 are protected, which reaches the limit, and message 100 is not.
        model.Enter(1, Enumerable.Range(0, 101).Select(static i => new PassChatMessageCellData(1, "", isProtect: i < 100, false, true)));
        var messages = model.ChatPassChatMessageDataList;

        Assert.False(model.ToggleProtect(messages[100]));
        // Protection is taken off and put back, so nothing differs from the start and there is
        // nothing to send.
        Assert.True(model.ToggleProtect(messages[0]) && model.ToggleProtect(messages[0]));
        Assert.Null(model.PendingProtection);

        // The order counts: releasing message 4 makes room for message 100, which was refused
        // above.
        Assert.True(model.ToggleProtect(messages[4]) && model.ToggleProtect(messages[100]));
        // Message numbers start at 1, so index 100 is sent as 101 and index 4 as 5.
        Assert.Equal([101], model.PendingProtection!.protect_message_numbers);
        Assert.Equal([5], model.PendingProtection.unprotect_message_numbers);
    }
}
