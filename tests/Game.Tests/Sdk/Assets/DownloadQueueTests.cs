/*
 * Drives CustomDownloadSubsystem by hand, one Update per frame, and checks how many downloads run
 * together and that each request gets exactly one callback.
 */
namespace Willowmend.Game.Tests.Sdk.Assets;

public sealed class DownloadQueueTests : ServerTest
{
    [Fact]
    public void Files_come_four_at_a_time_and_whoever_asked_hears_once()
    {
        using var road = new LossyRoad(Server.Address);
        road.Bodies["/leaf"] = [1, 2, 3];
        var (queue, sizes, running) = (new CustomDownloadSubsystem(), new List<int>(), new List<int>());
        var leaf = road.Address + "/leaf";
        // The same address is asked for four times and must be answered four times. Failures are
        // noted as -1, and as -2 for the empty address below.
        foreach (var address in (string[])[leaf, "http://127.0.0.1:1/nobody", leaf, leaf, leaf])
            queue.Download(address, (isThere, answer) => sizes.Add(isThere ? answer!.Answer.Length : -1));
        queue.Download("", (isThere, _) => sizes.Add(isThere ? 0 : -2));

        for (var frame = 0; frame < 6; frame++)
        {
            queue.Update(0);
            running.Add(queue.CurrentDownloadCount);
        }
        // Each Update starts one more download until four are running; the fifth has to wait.
        Assert.Equal([1, 2, 3, 4, 4, 4], running);
        Await(() =>
        {
            queue.Update(0);
            return sizes.Count == 6;
        }, "all files");

        Assert.Equal([-2, -1, 3, 3, 3, 3], sizes.Order());

        queue.Download(leaf, (_, _) => sizes.Add(0));
        // Cancelled before any Update, the request must not start afterwards.
        queue.CancelAllDownloading();
        queue.Update(0);
        Assert.Equal(0, queue.CurrentDownloadCount);
        Complaints.Clear();
    }
}
