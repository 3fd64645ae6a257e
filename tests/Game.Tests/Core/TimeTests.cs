/*
 * Checks the server clock and the date helpers that compare with it or format dates. The
 * constructor sets the shared clock to noon on 1 April 2021, and the expected values of the period
 * tests are counted from there. App.Frame moves the time on, while Last keeps the time that was
 * set.
 */
using QV.Shell;
using QV.Utility;

namespace Game.Tests.Core;

public sealed class TimeTests : GameTest
{
    /// <summary>
    /// xUnit builds a new instance for each case, so each one starts from this time again.
    /// </summary>
    public TimeTests() => ServerClock.Instance.Set(new(2021, 4, 1, 12, 0, 0));

    /// <summary>
    /// IsOpen holds from the date on and IsEnd up to it, so both hold at the exact second. "NULL"
    /// in either case sets no limit, while empty, null or unreadable text fails both.
    /// </summary>
    [Theory]
    [InlineData("2021-04-01 12:00:00", true, true)]
    [InlineData("2021-04-01 11:59:59", true, false)]
    [InlineData("2021-04-01 12:00:01", false, true)]
    [InlineData("2021-04-01 9:05:00", true, false)]
    [InlineData("NULL", true, true)]
    [InlineData("null", true, true)]
    [InlineData("", false, false)]
    [InlineData(null, false, false)]
    [InlineData("soon", false, false)]
    public void Both_ends_of_a_period_count(string? date, bool isOpen, bool isEnd) =>
        Assert.Equal((isOpen, isEnd), (TimeUtility.IsOpen(date), TimeUtility.IsEnd(date)));

    [Fact]
    public void The_servers_time_goes_on_between_answers()
    {
        // Ten frames of 60 seconds make the ten minutes expected in Now.
        for (int i = 0; i < 10; i++)
            App.Frame(60);
        Assert.Equal(new DateTime(2021, 4, 1, 12, 10, 0), ServerClock.Instance.Now);
        Assert.Equal(new DateTime(2021, 4, 1, 12, 0, 0), ServerClock.Instance.Last);
    }

    sealed class DeviceTime : TimeProvider
    {
        public DateTimeOffset Now;

        public override DateTimeOffset GetUtcNow() => Now;
    }

    /// <summary>
    /// The frame accounts for 10 seconds. A device clock 8 hours ahead is believed, but one 30
    /// seconds ahead or an hour behind is not, and the 10 seconds stand.
    /// </summary>
    [Theory]
    [InlineData(8 * 3600, 8 * 3600)]
    [InlineData(30, 10)]
    [InlineData(-3600, 10)]
    public void A_device_that_has_slept_wakes_up_to_the_servers_time(int onDevice, int expected)
    {
        var device = new DeviceTime { Now = new(2021, 4, 1, 0, 0, 0, TimeSpan.Zero) };
        var clock = new ServerClock(device);
        clock.Set(new(2021, 4, 1, 12, 0, 0));
        App.SetSingle(clock);
        var told = new List<string>();
        ShellHooks.Instance.CallPlayer = told.Add;
        MyLocalNotification.SetNotification("", 3600, 1);
        App.Frame(10);
        device.Now += TimeSpan.FromSeconds(onDevice);
        Assert.Equal(clock.Last.AddSeconds(expected), clock.Now);
        // A frame of no length lets a due notification go out without moving the time; the one set
        // for 3600 seconds is due only in the 8-hour case.
        App.Frame(0);
        Assert.Equal(expected > 3600, told.Count == 1);
    }

    /// <summary>
    /// Anything under 6 minutes, even a negative span, counts as online. Larger units are rounded
    /// down: 1439 minutes are 23 hours.
    /// </summary>
    [Theory]
    [InlineData(-3, "ログイン中")]
    [InlineData(5, "ログイン中")]
    [InlineData(6, "6分前")]
    [InlineData(59, "59分前")]
    [InlineData(60, "1時間前")]
    [InlineData(24 * 60 - 1, "23時間前")]
    [InlineData(24 * 60, "1日前")]
    public void Friends_were_last_seen(int minutes, string label) =>
        Assert.Equal(label, TimeUtility.ReturnLoginTime("2021-04-01 12:00:00", new DateTime(2021, 4, 1, 12, 0, 0).AddMinutes(minutes)));

    /// <summary>
    /// Fractions are cut towards zero: 1.5 days ahead gives 1, and 1.5 days back gives -1.
    /// </summary>
    [Theory]
    [InlineData("2021-04-03 00:00:00", "1")]
    [InlineData("2021-03-31 00:00:00", "-1")]
    public void Days_left_are_whole_days(string date, string days) => Assert.Equal(days, TimeUtility.GetEndPeriod(date));

    [Fact]
    public void Dates_are_written_as_players_read_them()
    {
        var time = new DateTime(2021, 3, 5, 9, 5, 7);
        Assert.Equal("2021年3月5日 9:05", DateTimeUtility.TimeStringParseToFormatJapanese("2021-03-05 9:05:00"));
        Assert.Equal("2021/03/05", DateTimeUtility.TimeStringParseToFormatSlash("2021-03-05 9:05:00"));
        Assert.Equal("2021年3月5日 09:05", time.ToNewsDateString());
        Assert.Equal(time, "2021/03/05 09:05:07".ToParseDateTime());
        Assert.Equal(time, "2021-03-05T09:05:07Z".ToParseDateTime());
        // A text in neither accepted form gives the default date and does not throw.
        Assert.Equal(default, "2021-03-05 9:05:07".ToParseDateTime());
    }
}
