/// <summary>The sections of the shop. A shop row names its own in the column "area".</summary>
public enum ShowArea { none = -1, gem_shop, sale_of_day, flash_sale, coin_shop, daily_deals, power_up, energy, box, daily_reward, task_assist }
