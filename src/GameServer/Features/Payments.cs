using System.Text.Json;
using Google.Protobuf;
using Willowmend.Engine;

namespace Willowmend.GameServer;

/// <summary>Purchase orders: opened before the store charges the player, closed once the goods are delivered.</summary>
sealed class Payments(Database database, bool areTests)
{
    const int MostListed = 100;
    const int LongestProduct = 200;

    readonly Dictionary<string, decimal> prices = ShopPrices.Read();

    public SPreparePayment Prepare(Caller caller, CPreparePayment request)
    {
        if (request.ProductId.Length is 0 or > LongestProduct)
            throw new ApiError(ErrorCode.ParameterError, "the product id is missing or too long");

        var payment = new Payment
        {
            PaymentId = Guid.NewGuid().ToString("N"),
            Platform = Platform.Google,
            PlayerId = (ulong)caller.Player,
            DeviceId = caller.Device,
            ProductId = request.ProductId,
            PriceUS = $"{Price(request.ProductId)}",
            Ip = caller.Address?.ToString() ?? "",
            Status = Payment.Types.PaymentStatus.Prepared,
            IsTest = areTests,
        };
        database.Run($"""
            INSERT INTO payment (id, player, fulfilled, data)
            VALUES ({payment.PaymentId}, {caller.Player}, {false}, {payment.ToByteArray()})
            """);
        // What the player did not buy after all leaves its order open.
        database.Run($"""
            DELETE FROM payment WHERE player = {caller.Player} AND fulfilled = {false} AND number NOT IN
                (SELECT number FROM payment WHERE player = {caller.Player} AND fulfilled = {false} ORDER BY number DESC LIMIT {MostListed})
            """);
        return new SPreparePayment { Payment = payment };
    }

    /// <summary>Closes an order. Asked again, as after a lost answer, it says the same.</summary>
    public SFulfillPayment Fulfill(Caller caller, CFulfillPayment request)
    {
        var payment = database.First($"SELECT data FROM payment WHERE id = {request.PaymentId} AND player = {caller.Player}", Read)
            ?? throw new ApiError(ErrorCode.PaymentNotExistsError, "the player has no such order");

        payment.Status = Payment.Types.PaymentStatus.Fulfilled;
        database.Run($"UPDATE payment SET fulfilled = {true}, data = {payment.ToByteArray()} WHERE id = {payment.PaymentId}");
        return new SFulfillPayment { Payment = payment };
    }

    /// <summary>The open orders, oldest first, since the client keeps the last one of each product.</summary>
    public SListUnfulfilledPayments List(Caller caller, CListUnfulfilledPayments request)
    {
        var payments = database.All(
            $"SELECT data FROM payment WHERE player = {caller.Player} AND fulfilled = {false} ORDER BY number DESC LIMIT {MostListed}", Read);
        payments.Reverse();
        return new SListUnfulfilledPayments { Payments = { payments } };
    }

    static Payment Read(Microsoft.Data.Sqlite.SqliteDataReader row) => Payment.Parser.ParseFrom(row.GetFieldValue<byte[]>(0));

    decimal Price(string product)
    {
        if (!prices.TryGetValue(product, out var price))
            // Written so, a client's text begins no line of its own, and the console takes nothing in it for an order.
            Log.Warning($"The shop has no product {JsonSerializer.Serialize(product)}; its order counts as free.");
        return price;
    }
}
