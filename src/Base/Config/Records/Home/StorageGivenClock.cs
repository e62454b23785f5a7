namespace ZorvanSDK.Storage;

/// <summary>The clock by which given times end, and what others said when it was last looked at, in milliseconds.</summary>
public partial class StorageGivenClock : StorageBase
{
    [Quiet] long shown;
    [Quiet] long wall; // What the server's clock showed then.
    [Quiet] long offset; // How far that was ahead of the device's.
    [Quiet] long away; // How long the program was off since a time was last given.
    [Quiet] long missed; // How much of the time before that has not counted, since the clock was behind; -1 until it is known.
}
