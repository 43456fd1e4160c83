/*
 * Checks the services that the rest of the game stands on: logging, work handed to the main
 * thread, saving at a pause, the clock and the device's identifier. Each test begins a run of its
 * own with Run.Start and then moves it by hand with Play.Frame or Loop, so nothing depends on real
 * time but the exchange with the time server, which runs over a local socket.
 */
using System.Net;
using System.Net.Sockets;
namespace QuillmoorGames.Tests;

public class CoreTests
{
    /// <summary>
    /// The stricter of two levels wins. "Quiet" is held at Warn by the configuration, "Other" has
    /// the Debug given in code; a global Error cuts both down to Error and Fatal, and Off silences
    /// even Fatal.
    /// </summary>
    [Theory]
    [InlineData(LogLevel.Debug, "Warn Error [!] Fatal", "Debug Info Warn Error [!] Fatal")]
    [InlineData(LogLevel.Error, "Error [!] Fatal", "Error [!] Fatal")]
    [InlineData(LogLevel.Off, "", "")]
    public void Loggers_keep_to_their_own_level_and_the_global_one(LogLevel global, string quiet, string other)
    {
        Run.Start(configs: ("LoggerConfig", """{ "Loggers": { "Quiet": "Warn" } }"""));
        LogManager.GlobalLevel = global;
        Play.Heard();
        foreach (var name in new[] { "Quiet", "Other" })
        {
            var log = LogManager.GetLogger(name, () => LogLevel.Debug);
            log.Debug("Debug");
            log.InfoFormat("{0}", "Info");
            log.Warn("Warn");
            log.Error("Error");
            log.Fatal("Fatal");
        }
        var heard = Play.Heard();
        // Takes the message from the first line of each entry, the part behind ": ". A fatal one
        // arrives there as "[!] Fatal", which explains the expected texts.
        string Of(string name) => string.Join(' ', heard.Where(line => line.Contains(name)).Select(line => line.Split('\n')[0].Split(": ")[1]));
        Assert.Equal((quiet, other), (Of("Quiet"), Of("Other")));
        Assert.All(heard, line => Assert.Contains("\n[com.quillmoor.brindle]", line));
    }

    [Fact]
    public async Task Work_from_other_threads_runs_in_order_and_an_error_ends_only_its_own()
    {
        Run.Start();
        var (done, dispatcher) = (new List<string>(), MainThreadDispatcher.Instance);
        var failing = await Task.Run(() =>
        {
            dispatcher.Enqueue(() => done.Add("first"));
            dispatcher.Enqueue(() => throw new InvalidOperationException());
            // Queued while the queue is being worked off, so it goes behind "second" and still
            // runs in the same frame.
            dispatcher.Enqueue(() => dispatcher.Enqueue(() => done.Add("third")));
            dispatcher.Enqueue(() => done.Add("second"));
            // Wrapped in an array on purpose: if the task itself were returned, Task.Run would
            // unwrap it, and the await would wait for work that runs only in the frame below.
            return new[] { dispatcher.EnqueueAsync(() => throw new InvalidOperationException()) };
        });
        Assert.Empty(done);
        Play.Frame();
        Assert.Equal(["first", "second", "third"], done);
        await Assert.ThrowsAsync<InvalidOperationException>(() => failing[0]);
    }

    [Fact]
    public void Everybody_saves_when_the_game_is_paused_goes_on_and_ends()
    {
        Run.Start();
        var saves = 0;
        GlobalEventsManager.Save.Subscribe(() => saves++);
        Loop.Focus(false);
        Loop.Pause(true);                               // the same pause
        Assert.Equal((1, true), (saves, PauseStateManager.Paused.Value));
        Loop.Focus(true);
        Loop.Quit();
        // The pause saves once, going on saves a second time, and quitting twice, for the lost
        // focus and for the end: 1 + 1 + 2 = 4.
        Assert.Equal(4, saves);                         // who leaves looks away first
    }

    /// <summary>
    /// The low three bits of the first byte tell who speaks: 0x24 ends in 4, a server, and 0x1B in
    /// 3, a client. A size of 0 means that the server takes the question and stays silent.
    /// </summary>
    [Theory]
    [InlineData("an answer", 48, 0x24, 3_900_000_000u, true)]
    [InlineData("too short", 47, 0x24, 3_900_000_000u, false)]
    [InlineData("a question", 48, 0x1B, 3_900_000_000u, false)]
    [InlineData("no time in it", 48, 0x24, 0u, false)]
    [InlineData("silence", 0, 0, 0u, false)]
    public async Task The_clock_believes_only_a_time_server(string what, int size, byte first, uint seconds, bool believed)
    {
        var cancelled = TestContext.Current.CancellationToken;
        // Port 0 lets the system choose a free one. The socket is bound before anybody asks, so a
        // question that comes before ReceiveAsync waits in it.
        using var server = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        var port = ((IPEndPoint)server.Client.LocalEndPoint!).Port;
        var serving = Task.Run(async () =>
        {
            var question = await server.ReceiveAsync(cancelled);
            var answer = new byte[size];
            if (size == 0) return;
            answer[0] = first;
            // The protocol wants the seconds since 1900 with the highest byte first, hence the
            // Reverse. The fraction follows at 44, where 0x80 is half a second, the 500
            // milliseconds expected below.
            BitConverter.GetBytes(seconds).Reverse().ToArray().CopyTo(answer, 40);
            answer[44] = 0x80;                          // and a half
            await server.SendAsync(answer, question.RemoteEndPoint);
        }, cancelled);
        Run.Start();
        var (computers, reports) = (Time.Utc, new List<bool>());
        DateTimeUtility.SyncCompleted += reports.Add;
        await DateTimeUtility.Sync(() => SntpClient.Ask("127.0.0.1", port, TimeSpan.FromSeconds(size == 0 ? .1 : 5)));
        await serving;
        Loop.Advance(10);
        var expected = believed ? new DateTime(1900, 1, 1).AddMilliseconds(3_900_000_000_500) : computers;
        // The ten seconds are added in both outcomes: the clock must go on from the server's time
        // or, if that was refused, from the computer's.
        Assert.Equal((what, expected.AddSeconds(10)), (what, DateTimeUtility.UtcNow));
        Assert.Equal([believed], reports);
    }

    [Fact]
    public void A_device_keeps_the_identifier_by_which_testers_are_known()
    {
        var (saves, ids) = (Play.Folder("saves-of-device"), new List<string?>());
        foreach (var run in new[] { 1, 2 })
        {
            Run.Start(saves: saves);
            AdIdUtility.FetchAndDo(ids.Add);
            Play.Frame();
            AdIdUtility.FetchAndDo(ids.Add);
            // The first request may take until the frame, the second must be answered at once.
            // That makes 2 answers after the first run and 4 after the second, with one identifier
            // among them.
            Assert.Equal(run * 2, ids.Count);
        }
        Assert.True(Guid.TryParse(Assert.Single(ids.Distinct()), out _));
    }
}
