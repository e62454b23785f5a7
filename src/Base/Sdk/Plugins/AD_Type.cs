/*
 * Names the kinds of ads and the events they give.
 */
namespace Prexel;

/// <summary>
/// Count stands last, so its value, 7, is the number of entries before it, Unknown included.
/// </summary>
public enum AD_Type { Unknown, Interstitial, RewardVideo, CrossPromotion, Banner, OfferWall, Mrec, Count }

public enum AD_Event_Type { Impression, Click }
