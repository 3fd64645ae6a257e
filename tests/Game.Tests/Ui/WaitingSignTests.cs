/*
 * Tests that overlapping requests share one waiting sign, which goes only when each Show has had
 * its Hide.
 */
using QV.UI;

namespace Game.Tests.Ui;

public sealed class WaitingSignTests : UiTest
{
    [Fact]
    public void The_sign_stays_until_the_last_request_has_ended()
    {
        var sign = new NowLoadingCanvas();
        Show(sign);
        var loading = new WebAccessLoading(sign);
        // Looks among inactive objects too, since the group is inactive while the sign is hidden.
        bool IsShown() => sign.Object.GetBelow<CanvasGroup>(includeInactive: true)!.Object.IsActive;
        loading.Show();
        loading.Show();
        loading.Hide();
        Frames(10);
        Assert.True(IsShown());
        loading.Hide();
        // One more begins while the sign is on its way out.
        Frames(3);
        // This Show has to stop the fade-out under way, or the sign would vanish during the new
        // request.
        loading.Show();
        Frames(10);
        Assert.True(IsShown());
        loading.Hide();
        Frames(10);
        Assert.False(IsShown());
    }
}
