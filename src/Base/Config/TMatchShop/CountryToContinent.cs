namespace Quelmar.Config.TMatchShop;

/// <summary>Where a country lies. Nothing reads it yet.</summary>
[Table("configs/tmatchshop/countrytocontinent", Document = "Configs/TMatch/match_shop")]
public class CountryToContinent : TableBase
{
    public int id;
    public string country = "";
    public string continent = "";
    public string continentString = "";
}
