/// <summary>The places of the game that offer a video (RV) or show an interstitial (IN).</summary>
public static class ADConstDefine
{
    /// <summary>
    /// A row's PlaceId is checked against these values, not their names, because OneOfAttribute
    /// collects the constants by reflection. The spelling BULIDING is part of the value, so tables
    /// must repeat it exactly.
    /// </summary>
    public const string RV_BULIDING_CD = "MONETIZATION_AD_EVENT_PLACEMENT_R_BULIDING_CD";
    public const string RV_GET_ENERGY = "MONETIZATION_AD_EVENT_PLACEMENT_R_GET_ENERGY";
    public const string RV_GET_COIN = "MONETIZATION_AD_EVENT_PLACEMENT_R_GET_COIN";
    /// <summary>
    /// Name and value differ here: the text ends in GEM, so a table that writes GET_DIAMOND matches
    /// no constant.
    /// </summary>
    public const string RV_GET_DIAMOND = "MONETIZATION_AD_EVENT_PLACEMENT_R_GET_GEM";
    public const string RV_BALLOON = "MONETIZATION_AD_EVENT_PLACEMENT_R_BALLOON";
    public const string RV_DAILY_BONUS = "MONETIZATION_AD_EVENT_PLACEMENT_R_DAILY_BONUS";
    public const string RV_FLASH_REFRESH = "MONETIZATION_AD_EVENT_PLACEMENT_R_FLASH_REFRESH";
    public const string Rv_TASK_BONUS = "MONETIZATION_AD_EVENT_PLACEMENT_R_TASK_BONUS";
    public const string Rv_FLASH_BUY = "MONETIZATION_AD_EVENT_PLACEMENT_R_FLASH_BUY";
    public const string Rv_FLASH_BUY2 = "MONETIZATION_AD_EVENT_PLACEMENT_R_FLASH_BUY2";
    public const string RV_TV_REWARD = "MONETIZATION_AD_EVENT_PLACEMENT_R_TV_REWARD";
    public const string RV_BUBBLE_OPEN = "MONETIZATION_AD_EVENT_PLACEMENT_R_BUBBLE_OPEN";
    /// <summary>
    /// Interstitials carry _I_ in the value where videos carry _R_; a new constant is accepted as a
    /// PlaceId without further registration.
    /// </summary>
    public const string IN_BackGround = "MONETIZATION_AD_EVENT_PLACEMENT_I_BACKGROUND_BACK";
    public const string IN_TaskComplete = "MONETIZATION_AD_EVENT_PLACEMENT_I_TASK_COMPLETE";
    public const string IN_AsmrContinue = "MONETIZATION_AD_EVENT_PLACEMENT_I_ASMR_TAP_TO_CONTINUE";
    public const string IN_Room_Decorate = "MONETIZATION_AD_EVENT_PLACEMENT_I_ROOM_DECORATE";
}
