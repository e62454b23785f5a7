/// <summary>The model of an event that the server announces.</summary>
public partial interface IActivity
{
    /// <summary>The kind of event, as the server calls it.</summary>
    string Guid { get; }

    /// <summary>What opens it to a player.</summary>
    UnlockRule Unlock => UnlockRule.Always;

    /// <summary>Takes an event that is new or has changed.</summary>
    void InitFromServerData(ResActivity activity);

    /// <summary>The player comes home. All events that the server knows of have been taken.</summary>
    void UpdateActivityState() { }

    /// <summary>The files of all events are on their way. Whoever needs others begins here.</summary>
    void CheckOrDownloadOtherRes() { }

    /// <summary>Notices that the event has closed. Runs once a second.</summary>
    void UpdateTime() { }

    /// <summary>Shows the player what runs that are over still owe, and says whether there was something.</summary>
    bool OfferRest() => false;
}
